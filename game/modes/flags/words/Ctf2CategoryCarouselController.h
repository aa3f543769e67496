#pragma once
#include "game/modes/flags/words/parts/WordCards.h"

#include <string>
#include <vector>

namespace Kwex::Valdor {

class LoopingListElement;
class PindoCategory;

class Ctf2CategoryCardController final : public BaseAnswerCard {
public:
    static void Describe(TypeBuilder<Ctf2CategoryCardController>& type);

    void Init(Ref<Valdor::PindoCategory> category);
    void SetAnswered(bool byLocalPlayer);
    void SetWrongAnswer();
    void ResetCard();
    void OnInputChanged(const std::string& text) override;

    Ref<Valdor::PindoCategory> PindoCategory;
};

class Ctf2CategoryCarouselController final : public BaseAnswerCarousel {
public:
    static void Describe(TypeBuilder<Ctf2CategoryCarouselController>& type);

    void Init(std::vector<Ref<PindoCategory>> categories);
    Ctf2CategoryCardController& GetCard(int index) const;
    /// The one in the middle; null until the strip has first come to rest.
    Ctf2CategoryCardController* SelectedCard() const;
    void SelectCard(const PindoCategory& category);

private:
    LoopingListElement& InstantiateAndInitializeElement(int index) override;

    std::vector<Ref<PindoCategory>> Categories;
};

} // namespace Kwex::Valdor
