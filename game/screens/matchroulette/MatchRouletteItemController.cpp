#include "game/screens/matchroulette/MatchRouletteItemController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"

namespace Kwex::Valdor {

void MatchRouletteItemController::Describe(TypeBuilder<MatchRouletteItemController>& type)
{
    type.Name("Kwex.Valdor.Controller.MatchRouletteItemController");
    type.Base<Component>();
    type.Required("GameImage", &MatchRouletteItemController::GameImage);
    type.Required("Cg", &MatchRouletteItemController::Cg);
    type.Required("Kinomator", &MatchRouletteItemController::Kinomator);
}
LIST_TYPE(MatchRouletteItemController);

void MatchRouletteItemController::SetAlpha(float alpha)
{
    Cg->SetAlpha(alpha);
}

void MatchRouletteItemController::SetMiniGameImage(Ref<Sprite> picture)
{
    GameImage->SetSprite(std::move(picture));
}

void MatchRouletteItemController::PlayHighlightAnimation(std::function<void()> onCompleted)
{
    Kinomator->PlayAnimation(KinomationPreset::Action, *this, std::move(onCompleted));
}

} // namespace Kwex::Valdor
