/*
 * Declares the friends overlay, which owns no data on friends itself and passes work to its child
 * controllers. FriendsSceneData tells it where it was opened from, and it returns no result of its
 * own.
 */
#pragma once
#include "game/screens/friends/FriendsSceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class FriendsListController;
class FriendsPlayerInfoController;
class FriendsSearchController;
class InvitesListController;
class ShareButtonController;
class TabNavController;

/// The player's friends and requests, and the ways to find more.
class FriendsScene final : public BaseValdorOverlayScene<FriendsSceneData> {
public:
    static void Describe(TypeBuilder<FriendsScene>& type);

    // Going back does the same as the close button, at any time, even while LoadLists waits for
    // its reply.
    void OnBackClick() override { Close(); }

private:
    Task<> DidLoad() override;
    Task<> DidAppear() override;

    // Started by DidAppear and not awaited, so it has to check that the scene is still alive after
    // its wait.
    Task<> LoadLists();
    void OnClickPartyButton();
    void OnClickDiscordButton();

    ObjectRef<ButtonController> CloseButton;
    ObjectRef<ButtonController> PartyButton;
    ObjectRef<ButtonController> DiscordButton;
    // Where a member has the name of its class, the type is written with its namespace, since the
    // member hides the class name inside this scope.
    ObjectRef<Valdor::TabNavController> TabNavController;
    ObjectRef<FriendsSearchController> SearchController;
    ObjectRef<Valdor::FriendsListController> FriendsListController;
    ObjectRef<Valdor::FriendsPlayerInfoController> FriendsPlayerInfoController;
    ObjectRef<Valdor::InvitesListController> InvitesListController;
    ObjectRef<Valdor::ShareButtonController> ShareButtonController;
};

} // namespace Kwex::Valdor
