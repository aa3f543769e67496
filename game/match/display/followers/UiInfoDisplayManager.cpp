/*
 * Hands out the widgets that float over world objects. Calls that fill a widget go through
 * FollowerOf, which finds or makes the anchor's follower, and GetDisplayController, which finds or
 * clones the widget under that follower's content. DisplayInfoDataList ties anchors to followers;
 * every late update puts it in drawing order again and drops the entries whose follower is gone.
 * Followers copy the render flags once, when they are made.
 */
#include "game/match/display/followers/UiInfoDisplayManager.h"

#include "engine/assets/Templates.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/display/followers/CollectCounterDisplayObj.h"
#include "game/match/display/followers/CtfAnsweringDisplayObj.h"
#include "game/match/display/followers/JokenpoDisplay.h"
#include "game/match/display/followers/NicknameDisplayObj.h"
#include "game/match/display/followers/SortByDistance.h"
#include "game/match/display/followers/UiInfoDisplayPosition.h"
#include "game/match/display/followers/WorldToCanvasTransformerController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

static constexpr float CounterPollSeconds = 0.02f;

void UiInfoDisplayManager::Describe(TypeBuilder<UiInfoDisplayManager>& type)
{
    type.Name("Kwex.Valdor.Controller.UiInfoDisplay.UiInfoDisplayManager");
    type.Base<Component>();
    type.Required("DisplayControllerTemplateList", &UiInfoDisplayManager::DisplayControllerTemplateList);
    type.Required(
        "WorldToCanvasTransformerControllerTemplate", &UiInfoDisplayManager::WorldToCanvasTransformerControllerTemplate);
    type.Member("ScorePadding", &UiInfoDisplayManager::ScorePadding);
    type.Member("ScreenMargin", &UiInfoDisplayManager::ScreenMargin);
    type.Member("FadeWithDistance", &UiInfoDisplayManager::FadeWithDistance);
    type.Member("RenderOutOfScreen", &UiInfoDisplayManager::RenderOutOfScreen);
    type.Member("RenderOnScreen", &UiInfoDisplayManager::RenderOnScreen);
}
LIST_TYPE(UiInfoDisplayManager);

WorldToCanvasTransformerController& UiInfoDisplayManager::FollowerOf(UiInfoDisplayPosition& anchor)
{
    // An entry whose follower is gone doesn't count, so the anchor gets a new one even before the
    // next sort has dropped the old entry.
    for (const DisplayInfoData& data : DisplayInfoDataList)
        if (data.Anchor.Get() == &anchor && data.Follower)
            return *data.Follower;

    // Made under this object, because the sort gives out sibling places among its children.
    auto& follower
        = *Instantiate(WorldToCanvasTransformerControllerTemplate, &Owner()).Find<WorldToCanvasTransformerController>();
    follower.RenderOutOfScreen = RenderOutOfScreen;
    follower.RenderOnScreen = RenderOnScreen;
    follower.FadeWithDistance = FadeWithDistance;
    Canvas& canvas = *GameCanvasEssentials::Essentials->RootCanvas;
    follower.Setup(canvas, Rectangle::Require(canvas.Owner()), *anchor.DisplayPosition, ScorePadding, ScreenMargin);
    DisplayInfoDataList.push_back({anchor, follower});
    // This refers to the component, not to the list entry, so it stays valid when the list grows
    // or is sorted.
    return follower;
}

template <class Widget>
ObjectRef<Widget> UiInfoDisplayManager::FindWidget(UiInfoDisplayPosition& anchor)
{
    // Compares the exact type, so a class derived from Widget isn't found, and the match is what
    // justifies the static_cast. The lookup itself makes a follower where the anchor has none.
    for (const ObjectRef<DisplayObjBase>& widget : FollowerOf(anchor).DisplayObjects())
        if (&widget->Description() == &TypeOf<Widget>())
            return static_cast<Widget&>(*widget);
    return nullptr;
}

template <class Widget>
Widget& UiInfoDisplayManager::GetDisplayController(UiInfoDisplayPosition& anchor)
{
    if (const ObjectRef<Widget> known = FindWidget<Widget>(anchor))
        return *known;
    WorldToCanvasTransformerController& follower = FollowerOf(anchor);
    // The first template that holds such a widget wins, so the order of the list matters if two
    // do.
    for (const Template& candidate : DisplayControllerTemplateList) {
        if (const ObjectRef<Widget> model = candidate->Find<Widget>()) {
            Widget& widget = Clone(*model, &*follower.Content);
            // First among its siblings, the new widget is drawn beneath those already there.
            widget.Owner().SetSiblingIndex(0);
            // Without this entry FindWidget would miss the widget, and each call would clone
            // another.
            follower.AddDisplayObject(widget);
            return widget;
        }
    }
    throw NotFoundError(fmt::format("DisplayControllerTemplateList has no {}.", TypeOf<Widget>().ShortName()));
}

void UiInfoDisplayManager::ShowDisplayNickname(
    UiInfoDisplayPosition& anchor, const std::string& nickname, TeamDefinition team, bool isLocal)
{
    // For the local player the follower reports a distance of 0, which sorts it on top, and it is
    // exempt from fading.
    FollowerOf(anchor).IsLocalPlayer = isLocal;
    auto& plate = GetDisplayController<NicknameDisplayObj>(anchor);
    plate.SetupTeam(nickname, team, isLocal);
    plate.Show();
}

void UiInfoDisplayManager::HideDisplayNickname(UiInfoDisplayPosition& anchor)
{
    GetDisplayController<NicknameDisplayObj>(anchor).Hide();
}

void UiInfoDisplayManager::ShowHideSkillInvulnerability(UiInfoDisplayPosition& anchor, bool show)
{
    GetDisplayController<NicknameDisplayObj>(anchor).ShowHideSkillInvulnerability(show);
}

void UiInfoDisplayManager::ShowCounter(UiInfoDisplayPosition& anchor, int amount, bool qualified, SessionType sessionType)
{
    GetDisplayController<CollectCounterDisplayObj>(anchor).UpdateNumber(amount, qualified, sessionType);
}

void UiInfoDisplayManager::SetCtfAnswerState(UiInfoDisplayPosition& anchor, CtfAnswerState state)
{
    GetDisplayController<CtfAnsweringDisplayObj>(anchor).UpdateState(state);
}

void UiInfoDisplayManager::SetActiveJokenpoDisplay(UiInfoDisplayPosition& anchor, bool active)
{
    if (const ObjectRef<JokenpoDisplay> symbol = FindWidget<JokenpoDisplay>(anchor))
        symbol->SetVisibility(active);
}

void UiInfoDisplayManager::UpdateJokenpoDisplay(
    UiInfoDisplayPosition& anchor, SymbolType playerSymbol, SymbolType localSymbol, bool isSelf)
{
    GetDisplayController<JokenpoDisplay>(anchor).UpdateSymbol(playerSymbol, localSymbol, isSelf);
}

void UiInfoDisplayManager::JokenpoDisplaySorting(UiInfoDisplayPosition& anchor, SymbolType dealt)
{
    StartRoutine(SortOnceCounted(anchor, dealt));
}

Routine UiInfoDisplayManager::SortOnceCounted(ObjectRef<UiInfoDisplayPosition> anchor, SymbolType dealt)
{
    // Looks again every 0.02 seconds until there is a counter. The anchor is held as a reference
    // and tested on each round, because it may be destroyed during a wait; then nothing plays.
    while (anchor && !FindWidget<CollectCounterDisplayObj>(*anchor))
        co_await Seconds(CounterPollSeconds);
    if (anchor)
        GetDisplayController<JokenpoDisplay>(*anchor).PlaySorting(dealt);
}

void UiInfoDisplayManager::SetActive(UiInfoDisplayPosition& anchor, bool value)
{
    FollowerOf(anchor).SetActive(value);
}

void UiInfoDisplayManager::OnLateUpdate()
{
    // Followers at distances 12, 5 and 0 get the sibling places 0, 1 and 2.
    SortByDistance(DisplayInfoDataList, &DisplayInfoData::Follower);
}

} // namespace Kwex::Valdor
