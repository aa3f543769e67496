/*
 * Looks up a player by friend code and opens the invite overlay for the one found. The field's
 * text, the layout and the two buttons depend on each other: typing leaves the NotFound layout and
 * updates the search button, while an update of the player switches between Default and ListFull.
 * A full list of friends blocks both the field and the button. ShowLayout is the one place that
 * changes the layout, so that the buttons always fit it.
 */
#include "game/screens/friends/FriendsSearchController.h"

#include "engine/base/Text.h"
#include "engine/widgets/TextField.h"
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/friends/FriendLimit.h"
#include "game/screens/friends/InviteFriendScene.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void FriendsSearchController::Describe(TypeBuilder<FriendsSearchController>& type)
{
    type.Name("Kwex.Valdor.Controller.FriendsSearchController");
    type.Base<Component>();
    type.Required("SearchButton", &FriendsSearchController::SearchButton);
    type.Required("ClearButton", &FriendsSearchController::ClearButton);
    type.Required("InputField", &FriendsSearchController::InputField);
    type.Required("LayoutChanger", &FriendsSearchController::LayoutChanger);
    type.Required("InputOverlayKinomator", &FriendsSearchController::InputOverlayKinomator);
}
LIST_TYPE(FriendsSearchController);

void FriendsSearchController::Init()
{
    // SetText is used here and not SetTextWithoutNotify, so that OnInputChanged runs and leaves
    // the NotFound layout.
    ClearButton->SetClick([this] { InputField->SetText(""); });
    SearchButton->SetClick([this] { OnClickSearch(InputField->Text()).Forget(); });
    InputField->Submitted.Subscribe(*this, [this](const std::string& code) { OnClickSearch(code).Forget(); });
    InputField->Changed.Subscribe(*this, [this](const std::string& text) { OnInputChanged(text); });
    GetService<IAccountService>()->RegisterListener(Ref(this));
}

void FriendsSearchController::OnPlayerUpdated(const Ref<IPlayerLocal>&)
{
    // The limit is checked on every update of the player, so the field opens again once a friend
    // is removed and the list has room.
    ShowLayout(IsFriendListFull() ? "ListFull" : "Default");
    InputField->SetInteractable(!IsFriendListFull());
    UpdateSearchButton();
}

void FriendsSearchController::OnInputChanged(std::string text)
{
    // Only NotFound is left by typing. A ListFull layout stays until the player's data changes.
    if (LayoutChanger->GetCurrentLayoutName() == "NotFound")
        ShowLayout("Default");
    // The text is written back in capitals, so "ab1c" becomes "AB1C". A notifying call would raise
    // Changed again from within its own handler.
    InputField->SetTextWithoutNotify(ToUpperAscii(text));
    UpdateSearchButton();
}

// The code is taken by value because the coroutine goes on after the caller's string may be gone.
Task<> FriendsSearchController::OnClickSearch(std::string friendCode)
{
    const auto response = co_await AsyncResponseCaller::Call(
        [friendCode] { return GetService<IFriendshipService>()->GetPlayerByCode(friendCode); });
    // The component may have been destroyed during the request, so nothing of it is used before
    // this check.
    if (response.Fail() || !IsAlive())
        co_return;
    if (response.Data->Status == GetPlayerStatus::NotFound) {
        ShowLayout("NotFound");
        co_return InputOverlayKinomator->PlayAnimation(KinomationPreset::Attention);
    }
    // NotFound has returned above, so any status but Ok is unexpected here and throws before the
    // summary is used.
    if (response.Data->Status != GetPlayerStatus::Ok)
        throw ArgumentError("The status of a search is out of range.");
    co_await GetManager<SceneManager>()->PushOverlayWhenIdle(MakeRef<InviteFriendSceneData>(response.Data->PlayerSummary));
    // The code is cleared after a successful search only, so after NotFound it stays in the field
    // to be corrected.
    if (IsAlive())
        InputField->SetText("");
}

void FriendsSearchController::ShowLayout(std::string_view name)
{
    LayoutChanger->ChangeTo(name);
    // Exactly one of the two buttons is active: Clear for NotFound, Search for every other layout.
    ClearButton->SetActive(name == "NotFound");
    SearchButton->SetActive(name != "NotFound");
}

void FriendsSearchController::UpdateSearchButton()
{
    // A code must fill the field exactly. With a limit of 8, seven characters leave the button
    // disabled. The length is counted in UTF-16 units, and cmp_equal compares it correctly with a
    // limit of another signedness.
    SearchButton->SetInteractable(
        !IsFriendListFull() && std::cmp_equal(Utf16Length(InputField->Text()), InputField->CharacterLimit));
}

} // namespace Kwex::Valdor
