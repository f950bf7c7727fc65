// What players may call themselves and their puppy.
#pragma once
#include <string>

class IBadWordFilter;

class IUserNameValidator {
public:
    virtual ~IUserNameValidator() = default;
    /// 3 to 12 characters.
    virtual bool LengthIsCorrect(const std::string& name) const = 0;
    /// The name with Latin and Russian letters and single blanks only, and without bad words. It may be too short then.
    virtual std::string Replace(const std::string& name) const = 0;
};

class UserNameValidator final : public IUserNameValidator {
public:
    explicit UserNameValidator(IBadWordFilter& badWordFilter) : _badWordFilter(badWordFilter) {}
    bool LengthIsCorrect(const std::string& name) const override;
    std::string Replace(const std::string& name) const override;

private:
    IBadWordFilter& _badWordFilter;
};
