#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/modes/flags/words/parts/WordCards.h"

#include <functional>
#include <vector>

namespace Kwex::Valdor {

class PindoCategory;

class Ctf2CategorySelectionCardController final : public BaseCategoryCard {
public:
    static void Describe(TypeBuilder<Ctf2CategorySelectionCardController>& type);

    void Init(Ref<PindoCategory> category, const std::function<void(PindoCategory&)>& onClick);
    /// It can still be picked.
    void SetAnswered();
    void ResetCard();

    Ref<PindoCategory> Category;
};

class Ctf2CategorySelectionGridController final : public Component {
public:
    static void Describe(TypeBuilder<Ctf2CategorySelectionGridController>& type);

    void Init(const std::vector<Ref<PindoCategory>>& categories, const std::function<void(PindoCategory&)>& onClick);
    /// Absent where all are answered.
    ObjectRef<Ctf2CategorySelectionCardController> FirstOpenCard() const;
    void ShowOnboardingHand() const;
    void HideOnboardingHands() const;

    std::vector<ObjectRef<Ctf2CategorySelectionCardController>> SelectionCards;

private:
    ObjectRef<SceneObject> CategoryGrid;
    Template CategoryCardPrefab;
};

} // namespace Kwex::Valdor
