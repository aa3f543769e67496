/*
 * Registers samples of profiles, friends and the modals around them. The ids and the avatar come
 * from the local player of the account service, which is there because scripts run after the boot.
 * Profile, avatar, nickname and friends scenes pass false for withVisibleOverlay, while the two
 * modals about a single friend keep the default of true.
 */
#include "framework/application/Lookups.h"
#include "game/screens/friends/FriendsSceneData.h"
#include "game/screens/friends/InviteFriendScene.h"
#include "game/screens/friends/RemoveFriendScene.h"
#include "game/screens/profile/ChangeAvatarScene.h"
#include "game/screens/profile/ProfileSceneData.h"
#include "game/screens/profile/nickname/NicknameModalScene.h"
#include "game/services/account/IAccountService.h"
#include "tests/scenes/samples/ScreenSample.h"

namespace Kwex::Valdor {

static void OpenProfileOf(Guid id)
{
    ScreenSample::OpenOverlay(
        MakeRef<ProfileSceneData>(id, ProfileAnalyticsSourceElement::ProfileNavigation, SourceScene::Home), false);
}

// Joins the own avatar and a name of wide letters with the id of the first friend, to try the room
// for text. The friend list must not be empty, since front() needs an element.
static Ref<IPlayerSummary> WidestPlayer()
{
    const Ref<IPlayerLocal> own = GetService<IAccountService>()->PlayerLocal();
    return MakeRef<PlayerSummary>(own->Profile->AvatarUrl, "WWWWWWWWWWWWWWWW", 18, own->Friendship->Friends.front());
}

SCREEN_SAMPLE(Profile)
{
    co_return OpenProfileOf(GetService<IAccountService>()->PlayerLocal()->Id);
}

SCREEN_SAMPLE(OthersProfile)
{
    // Needs at least one friend, like WidestPlayer.
    OpenProfileOf(GetService<IAccountService>()->PlayerLocal()->Friendship->Friends.front());
    co_await sample->Tap("SafeArea/Info/Stats");
}

SCREEN_SAMPLE(ChangeAvatar)
{
    co_return sample->OpenOverlay(MakeRef<ChangeAvatarSceneData>(), false);
}

SCREEN_SAMPLE(NicknameModal)
{
    co_return sample->OpenOverlay(MakeRef<NicknameModalSceneData>(/*firstRename=*/false, /*isOnboarding=*/false), false);
}

SCREEN_SAMPLE(Friends)
{
    sample->Switch("crowd Pia 30 3");
    co_return sample->OpenOverlay(MakeRef<FriendsSceneData>(SourceScene::Home), false);
}

SCREEN_SAMPLE(FriendRequests)
{
    sample->Switch("crowd Pia 3 3");
    sample->OpenOverlay(MakeRef<FriendsSceneData>(SourceScene::Home), false);
    // A friend's row can be tapped only once the list has one, so this also waits for the friends
    // before the tab changes.
    co_await sample->Tap("SafeArea/Lists/Friends/List/Rows/Friend/Online");
    co_await sample->Tap("SafeArea/Lists/Tabs/Invites");
}

SCREEN_SAMPLE(NoFriends)
{
    // Both lists are emptied, and the push awaited, before the scene opens.
    co_await sample->SetPlayer(R"({"Friends": [], "Invites": []})");
    sample->OpenOverlay(MakeRef<FriendsSceneData>(SourceScene::Home), false);
    co_await sample->Tap("SafeArea/Lists/Friends/List");
}

SCREEN_SAMPLE(InviteFriend)
{
    co_return sample->OpenOverlay(MakeRef<InviteFriendSceneData>(WidestPlayer()));
}

SCREEN_SAMPLE(RemoveFriend)
{
    co_return sample->OpenOverlay(MakeRef<RemoveFriendSceneData>(WidestPlayer()));
}

} // namespace Kwex::Valdor
