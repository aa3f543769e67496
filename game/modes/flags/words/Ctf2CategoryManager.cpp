#include "game/modes/flags/words/Ctf2CategoryManager.h"

#include "engine/base/Text.h"
#include "engine/objects/SceneObject.h"
#include "framework/motion/KinomationPreset.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/input/InputManager.h"
#include "game/modes/flags/Ctf2AnalyticsManager.h"
#include "game/modes/flags/Ctf2OnboardingManager.h"
#include "game/modes/flags/Ctf2Player.h"
#include "game/modes/flags/Ctf2PlayerManager.h"
#include "game/modes/flags/keyboard/ValdorKeyboardController.h"
#include "game/modes/flags/words/Ctf2CategoryCarouselController.h"
#include "game/modes/flags/words/Ctf2CategoryOverlayController.h"
#include "game/modes/flags/words/PindoCategory.h"
#include "game/modes/flags/words/parts/OverlayPanels.h"
#include "game/pawns/CtfAnswerState.h"
#include "game/session/components/Command.h"
#include "game/session/components/CommandType.h"
#include "game/session/output/IServerOutputSystem.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

static constexpr double SecondsToEnjoyAnAnswer = 1;

void Ctf2CategoryManager::Describe(TypeBuilder<Ctf2CategoryManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2CategoryManager");
    type.Base<Component>();
    type.Required("CategoryOverlay", &Ctf2CategoryManager::CategoryOverlay);
    type.Member("EnableResetCategoriesAnswers", &Ctf2CategoryManager::EnableResetCategoriesAnswers);
}
LIST_TYPE(Ctf2CategoryManager);

void Ctf2CategoryManager::Init(const Ref<IOrbisSyncSystem>& syncSystem)
{
    Output = syncSystem->GetSystem<ServerOutputSystem>();
    PlayerManager = Owner().Find<Ctf2PlayerManager>();
    KeyboardManager = Owner().Find<Valdor::KeyboardManager>();
    AnalyticsManager = Owner().Find<Ctf2AnalyticsManager>();
    CategoryOverlay->Init(Owner().Find<Ctf2OnboardingManager>()->Config.HandHintCountdown, [this] { Discard(); });
}

void Ctf2CategoryManager::Sync(
    const Entity& localPlayer, const std::vector<std::string>& names, const std::vector<std::uint8_t>& remainingAnswers)
{
    if (!CategoryOverlay->HasCategories())
        return CategoryOverlay->CreateAllCategories(names);
    if (auto* const commands = localPlayer.TryGetComponent<Ecs::Command>()) {
        if (commands->Remove(CommandType::Correct))
            ShowVerdict(true);
        if (commands->Remove(CommandType::Wrong))
            ShowVerdict(false);
    }
    CategoryOverlay->UpdateAllCategories(remainingAnswers);
    CheckResetCategories(static_cast<int>(std::ssize(remainingAnswers) - std::ranges::count(remainingAnswers, 0)));
}

void Ctf2CategoryManager::Open(const std::string& letter)
{
    if (std::exchange(IsOpen, true))
        return;
    AnalyticsManager->SendPindoOpen(letter);
    TakeControls();
    KeyboardManager->SetListener(this);
    OnOpenCategory();
    ResetCategoriesIfDue(); // a teammate may have answered the last one meanwhile
    CategoryOverlay->OpenGrid(letter, KinomationPreset::Intro);
}

void Ctf2CategoryManager::Close()
{
    if (!std::exchange(IsOpen, false))
        return;
    CancelCalls();
    LastSentAnswer.clear();
    KeyboardManager->RemoveListener(this);
    InputManager& input = *GameWorldEssentials::Essentials->InputManager;
    const Ctf2Player& player = PlayerManager->GetLocalPlayer();
    input.Enable(!player.Qualified && !player.Eliminated);
    OnCloseCategory();
    CategoryOverlay->Close();
    ResetCategoriesIfDue();
}

void Ctf2CategoryManager::ShowWrongLetter()
{
    CategoryOverlay->CurrentLetterController->ShowWrongLetterTooltip();
}

void Ctf2CategoryManager::OnCharacterPressed(const std::string& character)
{
    if (Ctf2CategoryCardController* const card = CardForKeys()) {
        card->InputFieldController->ProcessInput(character);
        CategoryOverlay->CurrentLetterController->HideWrongLetterTooltip();
    }
}

void Ctf2CategoryManager::OnSpacePressed()
{
    if (Ctf2CategoryCardController* const card = CardForKeys())
        card->InputFieldController->ProcessInput(" ");
}

void Ctf2CategoryManager::OnBackspacePressed()
{
    if (Ctf2CategoryCardController* const card = CardForKeys())
        card->InputFieldController->ProcessBackspace();
}

void Ctf2CategoryManager::OnEnterPressed()
{
    Ctf2CategoryCardController* const card = CardForKeys();
    if (!card)
        return;
    LastSentCard = card;
    LastSentAnswer = card->PindoCategory->Answer;
    if (!EqualIgnoringCase(LastSentAnswer.substr(0, Letter().size()), Letter()))
        ShowWrongLetter();
    Output->SendCommand(
        CommandType::PindoAnswer, card->PindoCategory->Index, LastSentAnswer, PlayerManager->GetLocalPlayer().ServerId);
}

void Ctf2CategoryManager::OnUpdate()
{
    if (IsOpen && GameWorldEssentials::Essentials->InputManager->IsReadingInput())
        TakeControls();
}

void Ctf2CategoryManager::TakeControls()
{
    InputManager& input = *GameWorldEssentials::Essentials->InputManager;
    input.Disable(true);
    input.SetKeysOnCanvas(true);
}

const std::string& Ctf2CategoryManager::Letter() const
{
    return CategoryOverlay->CurrentLetterController->Letter;
}

Ctf2CategoryCardController* Ctf2CategoryManager::CardForKeys() const
{
    return CategoryOverlay->IsTyping() ? CategoryOverlay->SelectedCard() : nullptr;
}

void Ctf2CategoryManager::ShowVerdict(bool isCorrect)
{
    PlayerManager->GetLocalPlayer().SetAnswerState(isCorrect ? CtfAnswerState::Correct : CtfAnswerState::Wrong);
    if (isCorrect && IsOpen)
        CallAfter(SecondsToEnjoyAnAnswer, [this] { Close(); });
    if (LastSentCard) {
        isCorrect ? CategoryOverlay->SetCurrentCardAnswered(*LastSentCard) : CategoryOverlay->SetCurrentCardWrong(*LastSentCard);
        AnalyticsManager->SendPindoAnswered(LastSentCard->PindoCategory->Name, Letter(), LastSentAnswer, isCorrect);
    }
}

void Ctf2CategoryManager::Discard()
{
    Ctf2Player& player = PlayerManager->GetLocalPlayer();
    if (!IsOpen || player.AnswerState == CtfAnswerState::Correct)
        return; // the letter has scored, and the screen is about to close
    player.SetAnswerState(CtfAnswerState::Discarded);
    AnalyticsManager->SendLetterDiscard(Letter());
    Close();
}

void Ctf2CategoryManager::CheckResetCategories(int count)
{
    if (EnableResetCategoriesAnswers && !MustResetCategories)
        MustResetCategories = std::exchange(CategoriesUnanswered, count) < count;
}

void Ctf2CategoryManager::ResetCategoriesIfDue()
{
    if (std::exchange(MustResetCategories, false))
        CategoryOverlay->ResetCategories();
}

} // namespace Kwex::Valdor
