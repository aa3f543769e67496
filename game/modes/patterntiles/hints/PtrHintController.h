#pragma once
#include "engine/objects/Component.h"
#include "game/modes/patterntiles/PtrSection.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class TextController;

/// The panel with a slot each for colour, number and shape. Sections count from 1, and 0 is none.
class PtrHintController final : public Component {
public:
    static void Describe(TypeBuilder<PtrHintController>& type);

    void SetSectionHints(PtrHints sections, int section);

    /// Before the first hints it opens with its slots as they are.
    void ShowHint(int section);
    void HideHint();

private:
    void UpdateCurrentSectionHint(int section);
    void UpdateCurrentHintVisual(const PtrSection& hint);

    ObjectRef<DsLayoutChanger> LayoutChangerColor;
    ObjectRef<DsLayoutChanger> LayoutChangerNumber;
    ObjectRef<DsLayoutChanger> LayoutChangerShape;
    ObjectRef<TextController> TextNumber;
    ObjectRef<KinomatorBase> KinomatorSequencer;

    PtrHints Sections;
    bool IsOpen = false;
};

} // namespace Kwex::Valdor
