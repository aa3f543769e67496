/*
 * Turns the hint of one section into what the panel shows, by changing each slot to a layout
 * chosen from the hint's value. The hints of all sections are kept, and the section number picks
 * one of them when new hints arrive or the panel is shown. Whether the panel is open decides if
 * such a change also plays the attention animation.
 */
#include "game/modes/patterntiles/hints/PtrHintController.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void PtrHintController::Describe(TypeBuilder<PtrHintController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ptr.PtrHintController");
    type.Base<Component>();
    type.Required("LayoutChangerColor", &PtrHintController::LayoutChangerColor);
    type.Required("LayoutChangerNumber", &PtrHintController::LayoutChangerNumber);
    type.Required("LayoutChangerShape", &PtrHintController::LayoutChangerShape);
    type.Required("TextNumber", &PtrHintController::TextNumber);
    type.Required("KinomatorSequencer", &PtrHintController::KinomatorSequencer);
}
LIST_TYPE(PtrHintController);

void PtrHintController::SetSectionHints(PtrHints sections, int section)
{
    Sections = std::move(sections);
    UpdateCurrentSectionHint(section);
}

void PtrHintController::ShowHint(int section)
{
    // On a closed panel this runs while IsOpen is still false, so the attention animation doesn't
    // play ahead of the intro.
    UpdateCurrentSectionHint(section);
    KinomatorSequencer->PlayAnimation(KinomationPreset::Intro);
    IsOpen = true;
}

void PtrHintController::HideHint()
{
    KinomatorSequencer->PlayAnimation(KinomationPreset::Outro);
    IsOpen = false;
}

void PtrHintController::UpdateCurrentSectionHint(int section)
{
    // Section 0 would give index -1, which at() rejects as out of range, and so it would any
    // section while there are no hints.
    if (section == 0 || Sections.empty())
        return;
    if (IsOpen)
        KinomatorSequencer->PlayAnimation(KinomationPreset::Attention);
    // Section 2 reads index 1. A section beyond the list makes at() throw.
    UpdateCurrentHintVisual(Sections.at(static_cast<std::size_t>(section - 1)));
}

void PtrHintController::UpdateCurrentHintVisual(const PtrSection& hint)
{
    // In the order of the enumerations.
    constexpr std::array ColorLayouts{"Disabled", "Color1", "Color2"};
    constexpr std::array ShapeLayouts{"Disabled", "Triangle", "Square"};
    // The enumerator's value is the index, so value 0 picks "Disabled". A new colour or shape
    // needs its layout in these arrays, or at() throws.
    LayoutChangerColor->ChangeTo(ColorLayouts.at(static_cast<std::size_t>(hint.Color)));
    LayoutChangerShape->ChangeTo(ShapeLayouts.at(static_cast<std::size_t>(hint.Shape)));
    LayoutChangerNumber->ChangeTo(hint.Number == PtrNumber::Unknown ? "Disabled" : "Enabled");
    // An unknown number leaves the old text in place, under a slot that is disabled by then.
    if (hint.Number != PtrNumber::Unknown)
        TextNumber->SetText(std::to_string(static_cast<int>(hint.Number)));
}

} // namespace Kwex::Valdor
