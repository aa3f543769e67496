#include "game/screens/matchroulette/MatchRouletteController.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/animation/Sequence.h"
#include "engine/base/Random.h"
#include "engine/base/Shuffle.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Sprite.h"
#include "engine/sound/AudioClip.h"
#include "framework/application/Lookups.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"
#include "game/flow/MatchFlowController.h"
#include "game/screens/matchroulette/MatchRouletteItemController.h"
#include "game/widgets/modes/GameModeConfig.h"
#include "game/widgets/modes/GameModesConfigManager.h"

#include <algorithm>

namespace Kwex::Valdor {

/// So many pictures lie beyond the first and the last that pass the pointer, to fill the screen.
static constexpr int SpareItems = 2;
static constexpr float RaisedPivot = 0.8f;
static constexpr float SettleSeconds = 0.3f;

void MatchRouletteController::Describe(TypeBuilder<MatchRouletteController>& type)
{
    type.Name("Kwex.Valdor.Controller.MatchRouletteController");
    type.Base<Component>();
    type.Required("GameModesConfigManager", &MatchRouletteController::GameModesConfigManager);
    type.Required("ItemRouletteParent", &MatchRouletteController::ItemRouletteParent);
    type.Required("TargetPosition", &MatchRouletteController::TargetPosition);
    type.Required("Center", &MatchRouletteController::Center);
    type.Required("Pointer", &MatchRouletteController::Pointer);
    type.Required("Celebration", &MatchRouletteController::Celebration);
    type.Required("SfxTick", &MatchRouletteController::SfxTick);
    type.Required("SfxDrawn", &MatchRouletteController::SfxDrawn);
    type.Member("Duration", &MatchRouletteController::Duration);
    type.Member("MaxScale", &MatchRouletteController::MaxScale);
    type.Member("MinScale", &MatchRouletteController::MinScale);
    type.Member("TweenCurve", &MatchRouletteController::TweenCurve);
}
LIST_TYPE(MatchRouletteController);

void MatchRouletteController::OnCreated()
{
    RouletteItems = ItemRouletteParent->Owner().FindAllBelow<MatchRouletteItemController>();
}

int MatchRouletteController::TargetItemIndex() const
{
    return static_cast<int>(RouletteItems.size()) - 1 - SpareItems;
}

void MatchRouletteController::PlayRouletteAnimation(SessionType sessionType)
{
    Slide.Kill();
    Rectangle& strip = *ItemRouletteParent;
    const auto placeOf = [this](int index) { return Rectangle::Require(RouletteItems.at(index)->Owner()).AnchoredPosition().x; };
    strip.LayOutNow();
    MaxDistance = placeOf(0);
    strip.SetPivot({0, RaisedPivot});
    strip.SetAnchoredPosition({-placeOf(SpareItems), 0});
    SetRouletteImages(sessionType);

    Slide
        = Sequence::Create(*this)
              .Append(TweenPivot(strip, {0, 0.5f}, SettleSeconds))
              .Append(TweenAnchoredPosition(strip, Axis::X, -TargetPosition->AnchoredPosition().x, Duration).SetEase(TweenCurve))
              .OnComplete([this] { EndAnimation(); });
}

void MatchRouletteController::SetRouletteImages(SessionType sessionType)
{
    const Ref<GameModeConfig> drawn = GameModesConfigManager->GetGameModeConfig(sessionType);
    std::vector<Ref<GameModeConfig>> others;
    for (const AssetRef<GameModeConfig>& config : GameModesConfigManager->GameModeConfigList)
        if (config.Get() != drawn)
            others.push_back(config.Get());
    Random::Shuffle(others);

    for (int index = 0; index < std::ssize(RouletteItems); index++) {
        const bool showsDrawn = index == TargetItemIndex() || others.empty();
        RouletteItems[index]->SetMiniGameImage((showsDrawn ? drawn : others[index % others.size()])->RouletteImage.Copy());
    }
}

/// In the strip's units, which stay the same when the window changes.
float MatchRouletteController::DistanceFromCenter(const MatchRouletteItemController& item) const
{
    return glm::distance(Vector2(item.Owner().LocalPosition()), Vector2(ItemRouletteParent->Owner().ToLocal(Center->Position())));
}

void MatchRouletteController::OnLateUpdate()
{
    if (!Slide.IsActive())
        return;
    for (const auto& item : RouletteItems) {
        const float share = DistanceFromCenter(*item) / MaxDistance;
        if (share >= 1) // out here a picture stays as it was
            continue;
        const float scale = std::lerp(MaxScale, MinScale, share);
        item->Owner().SetLocalScale({scale, scale, 1});
        item->SetAlpha(std::lerp(1.f, MinScale, share));
        if (share < 0.5f && std::exchange(UnderPointer, item) != item) {
            Pointer->PlayAnimation(KinomationPreset::Action);
            AudioManager::Instance()->PlaySfx(SfxTick.Get());
        }
    }
}

void MatchRouletteController::EndAnimation()
{
    AudioManager::Instance()->PlaySfx(SfxDrawn.Get());
    Celebration->PlayAnimation(KinomationPreset::IntroPositive);
    RouletteItems[TargetItemIndex()]->PlayHighlightAnimation(
        [] { GetPersistentObject<MatchFlowController>()->OnEndedAnimation(); });
}

} // namespace Kwex::Valdor
