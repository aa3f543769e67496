/*
 * Runs a page of word cards without a game behind it: the steps themselves listen to the input
 * fields and decide which answers are right. The puzzles hold the state, and Refresh hands it on
 * to the carousel and the grid, which don't change until then. Picked ties it together: choosing a
 * card sets it, and a submitted word is judged for that puzzle.
 */
#include "engine/assets/Templates.h"
#include "engine/input/Hand.h"
#include "engine/text/Label.h"
#include "game/modes/flags/spare/AnswerCardCarousel.h"
#include "game/modes/flags/spare/Ctf2CategoryController.h"
#include "game/modes/flags/spare/PindoGameplayView.h"
#include "game/modes/flags/spare/PindoPuzzle.h"
#include "game/modes/flags/spare/PindoPuzzleCardController.h"
#include "game/modes/flags/spare/UiSliderPref.h"
#include "tests/scenes/Steps.h"

namespace Kwex::Valdor {
namespace {

/// Judges by the first letter alone.
class SpareWordSteps final : public Steps, public IAnswerCardListener, public ICtf2InputFieldListener {
public:
    static void Describe(TypeBuilder<SpareWordSteps>& type)
    {
        type.Name("Tests.SpareWordSteps");
        type.Base<Steps>();
        type.Required("Category", &SpareWordSteps::Category);
    }

private:
    void OnStarted() override
    {
        At<Ctf2CategoryController>("Page/Foot/Category").Init(0, "A bare field");
        At<Ctf2InputFieldController>("Page/Foot/Field").Init(this);
        for (const char* const name : {"Animals", "Cities", "Jobs", "Clothes"}) {
            // The index is the size before the puzzle is added, so it equals the place in both
            // Puzzles and Cards: "Cities" is 1 in each.
            const Ref<PindoPuzzle> puzzle = MakeRef<PindoPuzzle>(static_cast<int>(Puzzles.size()), name);
            Puzzles.push_back(puzzle);
            Cards.emplace_back(Instantiate(Category, &At("Page/Grid")).Find<PindoPuzzleCardController>())
                ->Init(puzzle, [this](PindoPuzzle& picked) {
                    Picked = picked.CategoryIndex;
                    Carousel().FocusOn(picked);
                });
        }
        // Needs the full list, so it follows the loop.
        Carousel().Init(Puzzles, this);
        Carousel().SetupArrowButtonsContainer();
        Refresh();
        // Falls well within the second that Play waits before its first step.
        CallAfter(0.1, [this] {
            At<PindoPuzzleCardGridView>("Page/Grid").Open();
            View().AnimateGridOpen();
            View().AnimateOpenKeyboard();
        });
        Steps::OnStarted();
    }

    Task<> Play() override
    {
        co_await Seconds(1);
        co_await Step("a wrong word, then a right one");
        co_await Hand::Tap(Cards[1]->Owner());
        co_await Seconds(1);
        // "Rome" fails and "Berlin" passes by their first letters. The field must be cleared in
        // between, as "RomeBerlin" would start with R and fail too.
        for (const char* const word : {"Rome", "Berlin"}) {
            co_await Hand::Type(word);
            co_await Hand::TypeKey(Control::Enter);
            co_await Seconds(1);
        }
        Expect(Puzzles[1]->Answer == "Berlin" && Cards[1]->IsAnswered && !Cards[0]->IsAnswered, "only the cities are answered");

        co_await Step("somebody else types");
        // Changing the puzzle alone shows nothing; the Refresh after it brings the change to the
        // cards.
        Puzzles[2]->NumOfPlayersTyping = 1;
        Refresh();

        co_await Step("the bare field");
        co_await Hand::Tap(At("Page/Foot/Field"));
        co_await Hand::Type("A&B");
        Expect(BareText == "A&B", "its listener hears the text");

        co_await Step("the slider");
        // The label has to read the end of the range, 10, with one decimal, though 12 was asked
        // for.
        At<UiSliderPref>("Page/Foot/Slider").OverrideValue(12);
        Expect(At<Label>("Page/Foot/Value").Text() == "10.0", "a value beyond its end is clamped");
    }

    void OnInputChanged(const std::string& text) override { BareText = text; }
    void OnCardFocused() override {}
    void OnAnswerChanged(const std::string&) override {}
    // Keeps Picked right when the focus moves by way of the carousel and not by a tap in the grid.
    void OnFocusRequested(AnswerCardController& card) override { Picked = card.PindoPuzzle->CategoryIndex; }
    // Not a coroutine itself: the puzzle and cards have changed by the time it returns, and only
    // the feedback is left for the caller to await.
    Task<> OnInputFieldSubmit(std::string text) override
    {
        const bool isRight = text.starts_with('B') || text.starts_with('b');
        if (isRight) {
            // Passes the index and name back as they were, since Refresh finds the grid card by
            // that index.
            Puzzles[Picked]->UpdateData(Picked, Puzzles[Picked]->CategoryName, true, text, true, 0);
            Refresh();
        } else {
            Carousel().CardAt(Picked).InputFieldController->ClearText();
            // Left to run by itself, so that the page's feedback plays at the same time.
            Carousel().CardAt(Picked).OnWronglyAnswered().Forget();
        }
        return View().PlayAnswerFeedback(isRight);
    }
    using ICtf2InputFieldListener::OnInputFieldSubmit;

    void Refresh()
    {
        Carousel().RefreshCards("B");
        for (const Ref<PindoPuzzle>& puzzle : Puzzles)
            Cards[puzzle->CategoryIndex]->SetState(*puzzle);
    }
    AnswerCardCarousel& Carousel() const { return At<AnswerCardCarousel>("Page/Cards/Carousel"); }
    PindoGameplayView& View() const { return At<PindoGameplayView>("Page"); }

    Template Category;
    std::vector<Ref<PindoPuzzle>> Puzzles;
    std::vector<ObjectRef<PindoPuzzleCardController>> Cards;
    std::string BareText;
    // Starts at the first puzzle, so a word submitted before any card is chosen would count for
    // "Animals".
    int Picked = 0;
};
LIST_TYPE(SpareWordSteps);

} // namespace
} // namespace Kwex::Valdor
