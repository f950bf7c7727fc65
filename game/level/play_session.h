// Knows whether somebody plays for the first time.
#pragma once

class IPlaySessionProvider {
public:
    virtual ~IPlaySessionProvider() = default;
    virtual void OnLoadMapComplete() = 0;
    virtual bool CheckIsFirstSession() const = 0;
};
