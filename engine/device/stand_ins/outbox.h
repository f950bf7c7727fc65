// Stands in for the mail: attached files go into a folder.
#pragma once
#include "engine/device/mail.h"

class Outbox final : public MailClient {
public:
    explicit Outbox(std::string folder) : _folder(std::move(folder)) {}
    void Send(const Mail& mail) override;
    std::string Place() const override { return _folder; }

private:
    std::string _folder;
};
