/*
 * Turns party events into popups and sends a join request when an invite link arrives. Each
 * listener method handles its event alone and keeps no state between calls. Join replies pass
 * through FeedbackOn, which picks the text for the status.
 */
#include "game/screens/party/PartyManager.h"

#include "framework/application/Lookups.h"
#include "game/domain/party/PartyNotices.h"
#include "game/services/analytics/ReportWords.h"
#include "game/services/match/IMatchService.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/popups/PopupManager.h"
#include "game/widgets/popups/Popups.h"
#include "game/widgets/popups/TellIfOffline.h"

namespace Kwex::Valdor {

// Maps each known status to its text, Ok included, so a successful join is announced too. Unknown
// is treated as a connection error.
static TextKey FeedbackOn(PartyJoinResponseStatus status)
{
    switch (status) {
    case PartyJoinResponseStatus::Unknown:
        return TextKey::party_feedback_connection_error;
    case PartyJoinResponseStatus::Ok:
        return TextKey::party_feedback_success;
    case PartyJoinResponseStatus::NotFound:
        return TextKey::party_feedback_party_not_found;
    case PartyJoinResponseStatus::Full:
        return TextKey::party_feedback_party_full;
    case PartyJoinResponseStatus::InGame:
        return TextKey::party_feedback_party_in_game;
    case PartyJoinResponseStatus::VersionMismatch:
        return TextKey::party_feedback_version_mismatch;
    case PartyJoinResponseStatus::LanguageMismatch:
        return TextKey::party_feedback_language_mismatch;
    }
    // Reached only by a value outside the listed cases. With no default in the switch, compilers
    // can warn when a new status is added but not handled.
    throw ArgumentError("The status of a join response is out of range.");
}

void PartyManager::Describe(TypeBuilder<PartyManager>& type)
{
    type.Name("Kwex.Valdor.Controller.PartyManager");
    type.Base<Component>();
}
LIST_TYPE(PartyManager);

void PartyManager::OnInviteFromLinkReceived(const std::string& partyCode)
{
    // The tutorial check comes first, so a player who still has to play it gets that message and
    // no request is sent, online or not. Otherwise the request goes out only if TellIfOffline
    // returns false.
    if (GetService<IOnboardingService>()->HasToPlayMiniGamesOnboarding())
        GetPersistentObject<PopupManager>()->ShowText(TextKey::party_invite_feedback_tutorial);
    else if (!TellIfOffline())
        GetService<IMatchService>()->SendJoin(partyCode, PartyJoinSource::ExternalLink);
}

void PartyManager::OnInviteReceived(const Ref<PartyInviteNotification>& partyInvite)
{
    // Nothing is joined yet: the popup receives the sender's id and the party code it was invited
    // with.
    GetPersistentObject<PopupManager>()->Show(
        MakeRef<InvitePartyPopup>(partyInvite->SenderId, TextKey::friends_invite_party_popup_message, partyInvite->PartyCode));
}

void PartyManager::OnInviteSent()
{
    GetPersistentObject<PopupManager>()->ShowText(TextKey::friends_invite_party_sent);
}

void PartyManager::OnPartyPlayerJoinResponse(const Ref<PartyJoinResponse>& response)
{
    // Doesn't depend on how the code was given, so replies to typed codes and to links are worded
    // alike.
    GetPersistentObject<PopupManager>()->ShowText(FeedbackOn(response->Status));
}

void PartyManager::OnLocalPlayerKicked()
{
    GetPersistentObject<PopupManager>()->ShowText(TextKey::party_feedback_removed);
}

} // namespace Kwex::Valdor
