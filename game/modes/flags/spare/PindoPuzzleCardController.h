#pragma once
#include "game/modes/flags/words/parts/WordCards.h"

#include <functional>

namespace Kwex::Valdor {

class PindoPuzzle;

class PindoPuzzleCardController final : public BaseCategoryCard {
public:
    static void Describe(TypeBuilder<PindoPuzzleCardController>& type);

    void Init(const Ref<PindoPuzzle>& puzzle, const std::function<void(PindoPuzzle&)>& onClick);
    void SetState(const PindoPuzzle& puzzle);

    bool IsAnswered = false;
};

} // namespace Kwex::Valdor
