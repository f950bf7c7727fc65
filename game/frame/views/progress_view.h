// Whatever shows how far a load has come.
#pragma once

class IProgressView {
public:
    virtual ~IProgressView() = default;
    /// From 0 to 1; more is as good as all.
    virtual void SetProgress(float value) = 0;
};

class ILoadScreenProgressView : public virtual IProgressView {};
