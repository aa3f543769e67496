/*
 * Sends mail by handing a mailto address to whichever URL handler is currently set.
 */
#include "framework/device/EmailSender.h"

#include "engine/base/Errors.h"

namespace Kwex::Tamber {

// Compares addresses, so a handler that has already been replaced cannot take off its successor.
void EmailSender::RemoveExternalUrlHandler(const IExternalUrlHandler& handler)
{
    if (ExternalUrlHandler == &handler)
        ExternalUrlHandler = nullptr;
}

void EmailSender::Send(const std::string& subject, const std::string& body, const std::string& emailTo)
{
    if (!ExternalUrlHandler)
        ThrowNullReference();
    // The parts are joined as they are; a raw "&" in the subject would end that field early.
    ExternalUrlHandler->OpenUrl("mailto:" + emailTo + "?subject=" + subject + "&body=" + body);
}

} // namespace Kwex::Tamber
