#pragma once
#include "engine/objects/Component.h"
#include "game/modes/memorydoors/DoorType.h"

namespace Orbis {
class Rectangle;
}
namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

/// One place of the sequence.
class MmdHintSymbolView final : public Component {
public:
    static void Describe(TypeBuilder<MmdHintSymbolView>& type);

    void Prepare();
    void Show(DoorType symbol);
    void Hide();

private:
    ObjectRef<KinomatorBase> Sequencer;
    ObjectRef<DsLayoutChanger> LayoutChanger;
};

/// The sequence to remember. The first one is spelled out in the middle of the screen, and then makes way.
class MmdHintView final : public Component {
public:
    static void Describe(TypeBuilder<MmdHintView>& type);

    void Prepare();
    void Show(std::vector<DoorType> symbols);
    void Hide();

    std::vector<ObjectRef<MmdHintSymbolView>> Slots() const;

private:
    Routine StartShowing();
    Routine MakeWay();

    ObjectRef<KinomatorBase> TitleKinomator;
    ObjectRef<Rectangle> HintParent;
    ObjectRef<Rectangle> HintTarget; // at a share of the height, so that it fits every shape of the screen
    bool FirstAnimating = false;
    std::vector<ObjectRef<MmdHintSymbolView>> HintSymbols;
    std::vector<DoorType> Symbols; // none while the walls come
};

} // namespace Kwex::Valdor
