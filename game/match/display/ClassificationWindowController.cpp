/*
 * Drives a small window that shows either a count out of a total or just a title, depending on the
 * game type. Init picks the title and whether the window is visible, and UpdateValues then feeds
 * the count and decides on the warning. Rounds against the clock take no counts, so there the
 * warning comes from ShowGoldenScoreMode alone.
 */
#include "game/match/display/ClassificationWindowController.h"

#include "engine/canvas/Graphic.h"
#include "engine/objects/SceneObject.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/TextController.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

void ClassificationWindowController::Describe(TypeBuilder<ClassificationWindowController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.ClassificationWindowController");
    type.Base<Component>();
    type.Required("TextClassifiedPlayerCount", &ClassificationWindowController::TextClassifiedPlayerCount);
    type.Required("KinomatorWarning", &ClassificationWindowController::KinomatorWarning);
    type.Required("Renderer", &ClassificationWindowController::Renderer);
    type.Required("Title", &ClassificationWindowController::Title);
}
LIST_TYPE(ClassificationWindowController);

void ClassificationWindowController::Init(const GameModeConfig& gameModeConfig)
{
    // Onboarding passes None, which hides the window, while the member below still keeps the real
    // type.
    ShowFor(gameModeConfig.Onboarding ? GameType::None : gameModeConfig.GameType);
    InGoldenScore = false;
    GameType = gameModeConfig.GameType;
}

void ClassificationWindowController::ShowFor(Valdor::GameType gameType)
{
    const auto show = [this](TextKey title) {
        SetTitle(title);
        Owner().SetActive(true);
    };
    switch (gameType) {
    case GameType::Run:
        return show(TextKey::party_royale_playercount_qualified);
    case GameType::Survival:
        return show(TextKey::party_royale_playercount_eliminated);
    case GameType::ScorePerTime:
        // UpdateValues returns early for this type, so the count would never be filled.
        TextClassifiedPlayerCount->Owner().SetActive(false);
        return show(TextKey::party_royale_remaining_time);
    case GameType::None:
    case GameType::FixedTurn:
    case GameType::ScoreNPoints:
        return Owner().SetActive(false);
    }
    // Each case above returns, so only a value without a case gets here.
    throw ArgumentError("gameType is out of range.");
}

void ClassificationWindowController::UpdateValues(int count, int total)
{
    if (GameType == GameType::ScorePerTime)
        return;
    // ShownValues starts empty, which equals no pair, so the first values are written even if they
    // are 0 and 0.
    if (std::exchange(ShownValues, {{count, total}}) != std::pair(count, total))
        TextClassifiedPlayerCount->SetVariables(count, total);
    // One place is left, as with 9 of 10, and the window is fully opaque. This is checked on every
    // call and not just on new values, so a warning held back during a fade starts once the fade
    // is over.
    SetWarning(total - count == 1 && Renderer->InheritedAlpha() >= 1);
}

/// Only a change plays anything: the values come at every tick, and a pulse that is started that often never beats.
void ClassificationWindowController::SetWarning(bool isOn)
{
    if (std::exchange(IsWarning, isOn) == isOn)
        return;
    if (!isOn)
        return KinomatorWarning->PlayAnimation(KinomationPreset::Outro);
    KinomatorWarning->PlayAnimation(KinomationPreset::Intro, *this, [this] {
        // The warning may have been switched off during the intro; Idle would then play over the
        // Outro.
        if (IsWarning)
            KinomatorWarning->PlayAnimation(KinomationPreset::Idle);
    });
}

void ClassificationWindowController::ShowGoldenScoreMode()
{
    // The flag is set only if the type matches, because the second half isn't evaluated otherwise.
    if (GameType != GameType::ScorePerTime || std::exchange(InGoldenScore, true))
        return;
    SetTitle(TextKey::party_royale_golden_score);
    TextClassifiedPlayerCount->Owner().SetActive(false);
    SetWarning(true);
}

void ClassificationWindowController::SetTitle(TextKey textKey)
{
    Title->SetTextKey(textKey);
}

} // namespace Kwex::Valdor
