/*
 * Writes the turn manager's steps into a scrolling label, a line each with start time, name and
 * turn number. OnUpdate compares LoggedSteps with the length of the manager's list and passes each
 * new step to AddStep, which relies on the list only growing at its end. The screen debug switch
 * changes nothing but the transparency of the canvas group.
 */
#include "engine/assets/Scenes.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/Component.h"
#include "engine/text/Label.h"
#include "engine/widgets/ScrollView.h"
#include "framework/application/Lookups.h"
#include "game/Valdor.h"
#include "game/modes/common/survival/NamedStep.h"
#include "game/modes/memorydoors/MmdManagers.h"
#include "game/widgets/debug/DebugListeners.h"
#include "game/widgets/debug/DebugSwitches.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace {

/// The log of the memory doors' steps.
class DebugStepsVisualizer final : public Component, public IScreenDebugListener {
public:
    static void Describe(TypeBuilder<DebugStepsVisualizer>& type)
    {
        type.Name("Kwex.Valdor.Debug.DebugStepsVisualizer");
        type.Base<Component>();
        type.Required("Content", &DebugStepsVisualizer::Content);
        type.Required("ScrollRect", &DebugStepsVisualizer::ScrollRect);
        type.Required("CanvasGroup", &DebugStepsVisualizer::CanvasGroup);
    }

    void AddStep(const NamedStep& step)
    {
        constexpr int Vertically = 1;
        // A start at 3725.8 seconds is cut to 3725 and shown as 02:05: the minutes wrap at 60, and
        // hours are left out.
        const auto seconds = static_cast<int>(step.StartTime.TotalSeconds());
        Content->SetText(fmt::format(
            "{}{:02}:{:02} - {} (r: {})\n", Content->Text(), seconds / 60 % 60, seconds % 60, step.ToString(), step.TurnNumber));
        // Set again after each line, because the content has just grown.
        ScrollRect->SetPosition(Vertically, 0);
    }

    // Alpha hides the log but leaves the component running, so OnUpdate goes on logging unseen.
    void OnScreenDebugUpdated(bool isEnabled) override { CanvasGroup->SetAlpha(isEnabled ? 1 : 0); }

private:
    void OnStarted() override
    {
        // The search is made once. In a scene without this manager, Game stays empty and OnUpdate
        // logs nothing.
        Game = Scenes::Current().Find<MmdMultiplayerGameManager>();
        GetPersistentObject<DebugScreenManager>()->RegisterListener(*this);
    }

    /// It catches up on the steps that began while its page was closed.
    void OnUpdate() override
    {
        // With 3 steps logged and 5 in the list, indexes 3 and 4 are added in one update and
        // LoggedSteps ends at 5. TurnManager is checked each time, as it may not be there yet.
        while (Game && Game->TurnManager && LoggedSteps < Game->TurnManager->Steps.size())
            AddStep(*Game->TurnManager->Steps[LoggedSteps++]);
    }

    ObjectRef<Label> Content;
    ObjectRef<ScrollView> ScrollRect;
    ObjectRef<Orbis::CanvasGroup> CanvasGroup;

    ObjectRef<MmdMultiplayerGameManager> Game;
    std::size_t LoggedSteps = 0;
};

LIST_TYPE(DebugStepsVisualizer);

} // namespace

} // namespace Kwex::Valdor
