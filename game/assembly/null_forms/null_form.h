// Marks what stands in the place of a service that has not been built yet, so that everybody else can already work. A
// test lists all that are still bound.
#pragma once

class INullForm {
public:
    virtual ~INullForm() = default;
};
