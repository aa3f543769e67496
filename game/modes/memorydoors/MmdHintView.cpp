/*
 * Shows the sweets to remember, one slot for each wall to come, and takes them away again. Prepare
 * collects the slots and must run before Show, which fills them by position. The first showing can
 * run as a routine that reveals them one by one and then moves the row aside; later ones fill the
 * slots at once. That routine reads the same list that Hide clears.
 */
#include "game/modes/memorydoors/MmdHintView.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/base/Checked.h"
#include "engine/canvas/Rectangle.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"

namespace Kwex::Valdor {

void MmdHintSymbolView::Describe(TypeBuilder<MmdHintSymbolView>& type)
{
    type.Name("Kwex.Valdor.View.GameMode.Mmd.MmdHintSymbolView");
    type.Base<Component>();
    type.Required("Sequencer", &MmdHintSymbolView::Sequencer);
    type.Required("LayoutChanger", &MmdHintSymbolView::LayoutChanger);
}
LIST_TYPE(MmdHintSymbolView);

void MmdHintSymbolView::Prepare()
{
    Owner().SetActive(false);
}

void MmdHintSymbolView::Show(DoorType symbol)
{
    Owner().SetActive(true);
    Sequencer->PlayAnimation(KinomationPreset::Intro);
    LayoutChanger->ChangeTo(NameOf(symbol));
}

void MmdHintSymbolView::Hide()
{
    Sequencer->PlayAnimation(KinomationPreset::Outro, *this, [this] {
        // Should Show have started the Intro again before this callback runs, the slot must stay
        // on.
        if (Sequencer->PlayingKinomationPreset == KinomationPreset::Outro)
            Owner().SetActive(false);
    });
}

void MmdHintView::Describe(TypeBuilder<MmdHintView>& type)
{
    type.Name("Kwex.Valdor.View.GameMode.Mmd.MmdHintView");
    type.Base<Component>();
    type.Required("TitleKinomator", &MmdHintView::TitleKinomator);
    type.Required("HintParent", &MmdHintView::HintParent);
    type.Required("HintTarget", &MmdHintView::HintTarget);
    type.Member("FirstAnimating", &MmdHintView::FirstAnimating);
}
LIST_TYPE(MmdHintView);

std::vector<ObjectRef<MmdHintSymbolView>> MmdHintView::Slots() const
{
    // Slots that Prepare has switched off must be found too. The order they are found in is the
    // order of the sequence.
    return HintParent->Owner().FindAllBelow<MmdHintSymbolView>(Inactive::Include);
}

void MmdHintView::Prepare()
{
    HintSymbols = Slots();
    for (const ObjectRef<MmdHintSymbolView>& slot : HintSymbols)
        slot->Prepare();
}

void MmdHintView::Show(std::vector<DoorType> symbols)
{
    Symbols = std::move(symbols);
    // Reads the flag and clears it in one go, so the slow showing runs at most once. The flag
    // comes from the scene's data and is false by default.
    if (std::exchange(FirstAnimating, false)) {
        StartRoutine(StartShowing());
        return;
    }
    for (std::size_t place = 0; place < Symbols.size(); place++)
        At(HintSymbols, place)->Show(Symbols[place]);
}

void MmdHintView::Hide()
{
    Symbols.clear(); // for one who joined late, the first showing may still be under way
    for (const ObjectRef<MmdHintSymbolView>& slot : HintSymbols)
        slot->Hide();
}

Routine MmdHintView::StartShowing()
{
    TitleKinomator->PlayAnimation(KinomationPreset::Intro);
    co_await Seconds(0.5);
    // The size is read anew on each pass, so a Hide during a wait ends the loop; the move and the
    // title's exit still follow. With three sweets, they appear after 0.5, 1.5 and 2.5 seconds,
    // and the row sets off at 4.5.
    for (std::size_t place = 0; place < Symbols.size(); place++) {
        At(HintSymbols, place)->Show(Symbols[place]);
        co_await Seconds(1);
    }
    co_await Seconds(1);
    co_await MakeWay();
    TitleKinomator->PlayAnimation(KinomationPreset::Outro);
}

Routine MmdHintView::MakeWay()
{
    // New anchors change what the position is measured from. The old place is kept and put back
    // after them, so that the tween starts where the row stands and there is no jump.
    const Vector3 place = HintParent->Owner().LocalPosition();
    HintParent->SetAnchors(HintTarget->AnchorMin(), HintTarget->AnchorMax());
    HintParent->Owner().SetLocalPosition(place);
    TweenAnchoredPosition(*HintParent, HintTarget->AnchoredPosition(), 0.5f).SetEase(Ease::Linear);
    // Twice the length of the tween, so the title leaves half a second after the row has arrived.
    co_await Seconds(1);
}

} // namespace Kwex::Valdor
