#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/screens/home/party/BasePartyUpdatableController.h"

#include <functional>

namespace Orbis {
class Image;
class Rectangle;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class RankingEventThemeManager;
class TextController;
class TooltipController;

/// The button to the ranking event: its symbol, and whether it is locked, coming, open to join, or how long it still runs.
class RankingEventNagController final : public BasePartyUpdatableController {
public:
    using BasePartyUpdatableController::Init;

    static void Describe(TypeBuilder<RankingEventNagController>& type);

    void Init(std::function<void()> onClick);
    void Show();
    void RefreshLayout();
    void SetInteractable(bool enable);

    /// It comes in when the first match is no longer due.
    void UpdateInternalData(const PartyUpdate& partyUpdate) override;

private:
    void OnUpdate() override;
    void HandleClick();

    ObjectRef<Valdor::ButtonController> ButtonController;
    ObjectRef<TextController> EndCountdownText;
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<KinomatorBase> Kinomator;
    ObjectRef<Rectangle> ParentCanvasForAlphaCheck; // particles don't fade with a canvas
    ObjectRef<SceneObject> ParticleParent;
    ObjectRef<TooltipController> Tooltip;
    ObjectRef<Orbis::Image> Image;
    AssetRef<RankingEventThemeManager> RankingThemeManager;

    std::function<void()> Open;
    RoutineHandle Countdown;
    bool Showing = false;
};

} // namespace Kwex::Valdor
