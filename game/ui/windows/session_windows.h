// Which windows have been seen since the game was started.
#pragma once

class ISessionWindowsProvider {
public:
    virtual ~ISessionWindowsProvider() = default;
    virtual bool IsRateUsWindowWasShow() const = 0;
    virtual void SetRateUsWindowWasShow(bool wasShown) = 0;
    virtual bool IsOfferWindowWasShow() const = 0;
    virtual void SetOfferWindowWasShow(bool wasShown) = 0;
};

class SessionWindowsProvider final : public ISessionWindowsProvider {
public:
    bool IsRateUsWindowWasShow() const override { return _isRateUsWindowWasShow; }
    void SetRateUsWindowWasShow(bool wasShown) override { _isRateUsWindowWasShow = wasShown; }
    bool IsOfferWindowWasShow() const override { return _isOfferWindowWasShow; }
    void SetOfferWindowWasShow(bool wasShown) override { _isOfferWindowWasShow = wasShown; }

private:
    bool _isRateUsWindowWasShow = false;
    bool _isOfferWindowWasShow = false;
};
