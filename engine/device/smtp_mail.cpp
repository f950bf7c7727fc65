/*
 * Sends a mail with one attached file over SMTP with libcurl, from an account to its own address.
 * MakeSmtpMail takes the account from the environment and gives none unless server, address and
 * password are all there. Each Send builds a handle of its own, blocks until the transfer ends or
 * times out, and reports failure by an exception.
 */
#include "engine/base/dates.h"
#include "engine/device/mail.h"

#include <cstdlib>
#include <curl/curl.h>
#include <fcntl.h>
#include <filesystem>
#include <stdexcept>
#include <sys/stat.h>

namespace {

struct Account {
    std::string Server, Address, Password;
};

using Curl = std::unique_ptr<CURL, decltype(&curl_easy_cleanup)>;
using CurlList = std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)>;
using CurlMime = std::unique_ptr<curl_mime, decltype(&curl_mime_free)>;

// Counts whole seconds from 1970; the nanoseconds of the time stamp are dropped.
std::string Date(const statx_timestamp& time) {
    return HttpDate(DateTime(1970, 1, 1) + TimeSpan::FromSeconds(static_cast<double>(time.tv_sec)));
}

/// How the receiver is to take the file, with its dates.
std::string Disposition(const std::string& path) {
    // Only the last part of the path is told: "/tmp/a/log.txt" is sent as "log.txt".
    std::string header =
        "Content-Disposition: attachment; filename=\"" + std::filesystem::path(path).filename().string() + "\"";
    struct statx file{};
    // The dates are an extra: when they cannot be read, the header goes without them.
    if (statx(AT_FDCWD, path.c_str(), 0, STATX_BASIC_STATS | STATX_BTIME, &file) != 0) return header;
    // Not every file system records when a file was made; the mask tells whether this field was
    // filled in.
    if (file.stx_mask & STATX_BTIME) header += "; creation-date=\"" + Date(file.stx_btime) + "\"";
    return header + "; modification-date=\"" + Date(file.stx_mtime) + "\"; read-date=\"" + Date(file.stx_atime) + "\"";
}

class SmtpMail final : public MailClient {
public:
    explicit SmtpMail(Account account) : _account(std::move(account)) {}

    void Send(const Mail& mail) override {
        Curl curl(curl_easy_init(), &curl_easy_cleanup);
        if (!curl) throw std::runtime_error("no mail can be sent");
        CURL* handle = curl.get();
        // libcurl copies the texts of its options, so this temporary may end with the line.
        curl_easy_setopt(handle, CURLOPT_URL, ("smtp://" + _account.Server + ":587").c_str());
        // The connection starts in plain text and is then raised to TLS; if the server refuses,
        // the transfer fails before the password is sent.
        curl_easy_setopt(handle, CURLOPT_USE_SSL, static_cast<long>(CURLUSESSL_ALL)); // never without TLS
        curl_easy_setopt(handle, CURLOPT_USERNAME, _account.Address.c_str());
        curl_easy_setopt(handle, CURLOPT_PASSWORD, _account.Password.c_str());
        // In seconds: 15 for connecting, 60 for the whole transfer with the connecting included.
        curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, 15L);
        curl_easy_setopt(handle, CURLOPT_TIMEOUT, 60L);
        // Keeps libcurl from using signals for its time limits, which would disturb other threads.
        curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);

        std::string address = "<" + _account.Address + ">";
        // Lists, unlike texts, are not copied: this one and the headers must live until the
        // transfer is over.
        CurlList recipients(curl_slist_append(nullptr, address.c_str()), &curl_slist_free_all);
        // Sender and recipient here are for the server only; what a reader sees comes from the
        // header lines below.
        curl_easy_setopt(handle, CURLOPT_MAIL_FROM, address.c_str());
        curl_easy_setopt(handle, CURLOPT_MAIL_RCPT, recipients.get());

        curl_slist* lines = nullptr;
        for (const std::string& line : {"From: " + address, "To: " + address, "Subject: " + mail.Subject})
            lines = curl_slist_append(lines, line.c_str());
        CurlList headers(lines, &curl_slist_free_all);
        curl_easy_setopt(handle, CURLOPT_HTTPHEADER, headers.get());

        CurlMime mime(curl_mime_init(handle), &curl_mime_free);
        curl_mimepart* body = curl_mime_addpart(mime.get());
        curl_mime_data(body, mail.Body.c_str(), CURL_ZERO_TERMINATED);
        curl_mime_type(body, "text/plain; charset=utf-8");
        curl_mimepart* file = curl_mime_addpart(mime.get());
        curl_mime_type(file, "application/octet-stream");
        // Checked here, so that an unreadable file is reported by its path before anything is
        // sent.
        if (curl_mime_filedata(file, mail.AttachedFile.c_str()) != CURLE_OK)
            throw std::runtime_error(mail.AttachedFile + " cannot be read");
        // The 1 hands the list over to the part, which frees it together with the mime structure.
        curl_mime_headers(file, curl_slist_append(nullptr, Disposition(mail.AttachedFile).c_str()), 1);
        curl_easy_setopt(handle, CURLOPT_MIMEPOST, mime.get());

        CURLcode result = curl_easy_perform(handle);
        if (result != CURLE_OK) throw std::runtime_error(curl_easy_strerror(result));
    }

private:
    Account _account;
};

// A variable that is not set reads as an empty text, so MakeSmtpMail treats both alike.
std::string Environment(const char* name) {
    const char* value = std::getenv(name); // NOLINT(concurrency-mt-unsafe): nobody writes the environment
    return value ? value : "";
}

} // namespace

// Callers must be ready for a null pointer, which means that no account is configured.
std::unique_ptr<MailClient> MakeSmtpMail() {
    Account account{Environment("PLUMVALE_MAIL_SERVER"), Environment("PLUMVALE_MAIL_ACCOUNT"),
                    Environment("PLUMVALE_MAIL_PASSWORD")};
    if (account.Server.empty() || account.Address.empty() || account.Password.empty()) return nullptr;
    return std::make_unique<SmtpMail>(std::move(account));
}
