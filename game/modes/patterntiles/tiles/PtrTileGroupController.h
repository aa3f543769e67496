#pragma once
#include "engine/assets/Templates.h"
#include "game/match/display/trivia/ITriviaView.h"
#include "game/modes/patterntiles/PtrSection.h"

namespace Kwex::Valdor {

class PtrHintManager;
class PtrTileController;
class PtrTileRandomizer;

/// The field of one section. Each child is a slot for a tile: give it a multiple of 16, row by row from the near end, and every
/// hint finds safe tiles all along it.
class PtrTileGroupController final : public Component, public ITriviaView {
public:
    static void Describe(TypeBuilder<PtrTileGroupController>& type);

    void Init(PtrTileRandomizer& randomizer, const Template& tileTemplate, PtrHintManager& hintManager);

    void WillHide(const PtrSection& hint);
    void Hide(const PtrSection& hint);
    void ShowAll();

    void Show(int section, std::uint32_t playerServerId) override;
    void Hide(std::uint32_t playerServerId) override;

private:
    std::vector<ObjectRef<PtrTileController>> Tiles;
    ObjectRef<PtrHintManager> HintManager;
};

} // namespace Kwex::Valdor
