/*
 * Runs the wardrobe screen from loading to leaving. DidLoad wires the parts, then DidAppear
 * fetches skins and colours through GetAndLoadSkins, which fills the two card lists. The back
 * button goes through CloseScene, which asks about unsaved picks and may run SaveChanges before
 * Leave pops the scene. A failed fetch can also end in Leave, without that question. IsClosing
 * keeps a second close from starting while one is under way.
 */
#include "game/screens/customization/CustomizationScene.h"

#include "engine/base/Finally.h"
#include "engine/canvas/Canvas.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/scenes/SceneManager.h"
#include "game/pawns/characters/CharacterCustomize.h"
#include "game/screens/customization/CustomizationMenuController.h"
#include "game/screens/customization/UnsavedChangesCustomizationModalScene.h"
#include "game/screens/customization/ability/AbilityCardManager.h"
#include "game/screens/customization/ability/AbilitySlotManager.h"
#include "game/screens/customization/looks/ColorCardController.h"
#include "game/screens/customization/looks/ColorCardListController.h"
#include "game/screens/customization/looks/SkinCardController.h"
#include "game/screens/customization/looks/SkinCardListController.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/skins/ICharacterSkinService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

static constexpr float WardrobePlaneDistance = 0.4f; // before the figure and all that it throws

void CustomizationScene::Describe(TypeBuilder<CustomizationScene>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.CustomizationScene");
    type.Base<BaseValdorScene>();
    type.Required("BackButton", &CustomizationScene::BackButton);
    type.Required("CustomizationMenuController", &CustomizationScene::CustomizationMenuController);
    type.Required("SkinCardListController", &CustomizationScene::SkinCardListController);
    type.Required("ColorCardListController", &CustomizationScene::ColorCardListController);
    type.Required("AbilityActiveCardManager", &CustomizationScene::AbilityActiveCardManager);
    type.Required("AbilitySlotManager", &CustomizationScene::AbilitySlotManager);
    type.Required("KinomatorSequencerScene", &CustomizationScene::KinomatorSequencerScene);
    type.Required("CharacterCustomize", &CustomizationScene::CharacterCustomize);
}
LIST_TYPE(CustomizationScene);

TopBarConfig CustomizationScene::TopBarConfig() const
{
    return Valdor::TopBarConfig::PursesOnly();
}

Task<> CustomizationScene::DidLoad()
{
    GetCanvas().SetPlaneDistance(WardrobePlaneDistance);
    BackButton->SetClick([this] { OnBackClick(); });
    CharacterCustomize->Init();
    // Subscribed before Init, which opens the ability tab and raises the event at once; the other
    // way round the scene would miss that first section.
    CustomizationMenuController->OnTabChanged.Subscribe(*this, &CustomizationScene::OnTabChanged);
    CustomizationMenuController->Init();
    AbilityActiveCardManager->Init();
    AbilitySlotManager->Init();
    GetService<IValdorAnalyticsService>()->NavScreenCustomizeOpened("CustomizeNavigation", SceneData()->PreviousSourceScene);
    return CompletedTask();
}

Task<> CustomizationScene::ValdorWillAppear()
{
    // Returning the animation's task lets whoever awaits this hook wait for the whole intro.
    return KinomatorSequencerScene->PlayAndWait(KinomationPreset::Intro);
}

Task<> CustomizationScene::ValdorWillDisappear()
{
    return KinomatorSequencerScene->PlayAndWait(KinomationPreset::Outro);
}

Task<> CustomizationScene::DidAppear()
{
    // There are three outcomes: success plays the next animation, a centrally handled failure
    // keeps the wardrobe open, and other failures leave it.
    const CallbackResponse response = co_await AsyncResponseCaller::Call([this] { return GetAndLoadSkins(); });
    if (response.Ok)
        KinomatorSequencerScene->PlayAnimation(KinomationPreset::IntroPositive);
    else if (!response.IsHandledCentrally) // that notice opens over the wardrobe
        co_await Leave();
}

Task<CallbackResponse> CustomizationScene::GetAndLoadSkins()
{
    const auto lists = co_await GetService<ICharacterSkinService>()->GetSkinsAndColors();
    // The first failure is what the caller gets: without lists no cards are set up, and without
    // pictures the colours are not filled.
    if (lists.Fail())
        co_return lists;
    const AddressablesResponse pictures = co_await SkinCardListController->Init(lists.Data->CharacterSkinList);
    // The colours come second because their Init takes the skin list controller, which has been
    // filled by then.
    if (!pictures.Fail())
        ColorCardListController->Init(*lists.Data->CharacterSkinColorList, *SkinCardListController);
    co_return pictures;
}

void CustomizationScene::OnTabChanged(CustomizationMenuSection section)
{
    const bool isAbility = section == CustomizationMenuSection::Ability;
    // Ability details make sense only on the ability tab, so they close when another section
    // opens.
    if (!isAbility)
        AbilityActiveCardManager->CloseAbilityDetails();
    AbilitySlotManager->ShowOrHide(isAbility);
}

Task<> CustomizationScene::CloseScene()
{
    // The exchange sets the flag and tells whether it was already set, so a second press while the
    // question or a save is pending returns at once.
    if (std::exchange(IsClosing, true))
        co_return;
    // Declared after the guard, so a refused call does not clear the flag of the one still
    // running. It resets the flag on every way out, Cancel and exceptions included, so the scene
    // can be asked to close again.
    const Finally mayCloseAgain([this] { IsClosing = false; });

    if (SkinCardListController->UnsavedPick() || ColorCardListController->UnsavedPick()) {
        const auto question = MakeRef<UnsavedChangesCustomizationModalSceneData>();
        const auto modal = co_await GetManager<SceneManager>()->PushOverlayWhenIdle(question);
        const UnsavedChangesOption option = (co_await modal->WaitForExit())->UnsavedChangesOption;
        // Cancel stays in the wardrobe with the picks untouched; an option other than Cancel and
        // Save goes on to Leave without saving.
        if (option == UnsavedChangesOption::Cancel)
            co_return;
        // The save is awaited, so Leave starts only after it has finished; an exception from it
        // skips Leave.
        if (option == UnsavedChangesOption::Save)
            co_await SaveChanges();
    }
    co_await Leave();
}

/// Both picks are noted first: the push that follows the outfit selects the worn colour again.
Task<> CustomizationScene::SaveChanges()
{
    constexpr ItemEquipSource source = ItemEquipSource::ModalApplyChangesOnCustomizationScreen;
    const ObjectRef<SkinCardController> skin = SkinCardListController->UnsavedPick();
    const ObjectRef<ColorCardController> colour = ColorCardListController->UnsavedPick();
    // Either pick may be null, so a new colour alone sends only the colour.
    if (skin)
        co_await SkinCardListController->EquipSkin(skin, source);
    if (colour)
        co_await ColorCardListController->EquipSkinColor(colour, source);
}

Task<> CustomizationScene::Leave()
{
    // The scene may go away while it waits for the manager to become idle. Pop is not told which
    // scene to remove, so without the check that follows it could take away a different one.
    co_await GetManager<SceneManager>()->WhenIdle();
    if (IsAlive())
        GetManager<SceneManager>()->Pop();
}

} // namespace Kwex::Valdor
