// Mails of developers to themselves, such as a log with what went wrong on a device.
#pragma once
#include <memory>
#include <string>

struct Mail {
    std::string Subject, Body;
    std::string AttachedFile; // path; goes along as "application/octet-stream"
};

class MailClient {
public:
    virtual ~MailClient() = default;
    /// Waits until the mail has left; throws what went wrong.
    virtual void Send(const Mail& mail) = 0;
    /// Where they can be found, for developers.
    virtual std::string Place() const { return "the mail account"; }
};

/// Sends by SMTP with TLS, from one account to itself. Server, account and password stand in the environment, in
/// PLUMVALE_MAIL_SERVER, PLUMVALE_MAIL_ACCOUNT and PLUMVALE_MAIL_PASSWORD; null when one of them is missing.
std::unique_ptr<MailClient> MakeSmtpMail();
