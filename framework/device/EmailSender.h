#pragma once
#include "engine/base/Shared.h"
#include "framework/Tamber.h"

#include <string>

namespace Kwex::Tamber {

class IExternalUrlHandler {
public:
    virtual ~IExternalUrlHandler() = default;
    virtual void OpenUrl(const std::string& url) = 0;
};

class IEmailSender {
public:
    virtual ~IEmailSender() = default;

    /// Not owned: the handler takes itself off before it goes.
    virtual void SetExternalUrlHandler(IExternalUrlHandler* handler) = 0;
    virtual void RemoveExternalUrlHandler(const IExternalUrlHandler& handler) = 0;

    /// Opens the mail program. Pass subject and body through EscapeUriData first.
    virtual void Send(const std::string& subject, const std::string& body, const std::string& emailTo) = 0;
};

class EmailSender final : public Shared, public IEmailSender {
public:
    void SetExternalUrlHandler(IExternalUrlHandler* handler) override { ExternalUrlHandler = handler; }
    void RemoveExternalUrlHandler(const IExternalUrlHandler& handler) override;
    void Send(const std::string& subject, const std::string& body, const std::string& emailTo) override;

private:
    IExternalUrlHandler* ExternalUrlHandler = nullptr;
};

} // namespace Kwex::Tamber
