// The trash can of a kitchen.
#pragma once

class IGarbageView;

class IGarbageViewFactory {
public:
    virtual ~IGarbageViewFactory() = default;
    /// Null when the restaurant has none.
    virtual IGarbageView* GetOrCreate() = 0;
};
