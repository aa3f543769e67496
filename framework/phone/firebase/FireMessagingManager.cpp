#include "framework/phone/firebase/FireMessagingManager.h"

#include "engine/base/Records.h"
#include "engine/base/Text.h"
#include "framework/logging/Log.h"
#include "framework/phone/ports/PushMessaging.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

FireMessagingManager::FireMessagingManager(IFirebaseManager& firebase)
{
    firebase.AddInitializeListener([self = Ref(this)](FirebaseStatus status) {
        self->Status = status;
        self->StartReceiving();
    });
    firebase.AddTakeDownListener([self = Ref(this)] {
        self->TokenRefreshes.End();
        self->Messages.End();
    });
}

Task<std::string> FireMessagingManager::GetToken()
{
    if (Status == FirebaseStatus::Unknown)
        throw InvalidOperationError("not initialized");
    if (Status != FirebaseStatus::Initialized)
        co_return "";
    const Ref<IPushMessaging> messaging = GetPort<IPushMessaging>();
    if (!TokenRefreshes)
        TokenRefreshes = messaging->TokenRefreshed.Subscribe([this](const std::string& token) { Token = token; });
    try {
        if (IsBlank(Token))
            Token = co_await messaging->GetToken();
        co_return Token;
    } catch (const Error& error) {
        Log::I(this, fmt::format("Erro (excecao tratada) ao chamar 'IPushMessaging.GetToken()': {}", error.what()));
        co_return "";
    }
}

void FireMessagingManager::AddMessageReceivedListener(const Ref<INotificationReceivedListener>& listener)
{
    MessageReceivedListeners.push_back(listener);
    StartReceiving();
}

void FireMessagingManager::RemoveMessageReceivedListener(const Ref<INotificationReceivedListener>& listener)
{
    std::erase(MessageReceivedListeners, listener);
    if (MessageReceivedListeners.empty())
        Messages.End();
}

void FireMessagingManager::StartReceiving()
{
    if (!Messages && Status == FirebaseStatus::Initialized && !MessageReceivedListeners.empty())
        Messages = GetPort<IPushMessaging>()->Receive([this](const PushMessage& message) { OnMessage(message); });
}

void FireMessagingManager::OnMessage(const PushMessage& message)
{
    Log::I(this, message.Id);
    // The second is the silent push by which attribution counts uninstalls.
    if (message.Data.contains("data") || message.Data.contains("af-uinstall-tracking"))
        return;
    if (const std::optional<NotificationData> data = ReadPayload(message))
        for (const auto& listener : std::vector(MessageReceivedListeners))
            listener->OnNotificationReceived({message.Id, *data, message.NotificationOpened});
}

std::optional<NotificationData> FireMessagingManager::ReadPayload(const PushMessage& message) const
{
    try {
        return NotificationData::FromPayload(WriteRecord(message.Data));
    } catch (const Error&) {
        std::vector<std::string> entries;
        for (const auto& [key, value] : message.Data)
            entries.push_back(key + "=>" + value);
        Log::I(this, "Data da notificao via firebase nao eh um json " + Join(entries, ","));
        Log::E(this, std::current_exception());
        return std::nullopt;
    }
}

} // namespace Kwex::Tamber
