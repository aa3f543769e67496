#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <map>

namespace Orbis {
class InputActions;
class Label;
class Toggle;
} // namespace Orbis

namespace Kwex::Valdor {

class PawnController;

/// The top of the tools' one template for all rounds. It binds the pages to this round, and hides what its mode lacks.
class DebugRoundPanel final : public Component {
public:
    static void Describe(TypeBuilder<DebugRoundPanel>& type);

    void FlyDrone();

private:
    void OnCreated() override;
    void OnDestroyed() override;
    void BindPawns();
    void BindSession();
    void BindMode();
    void AddViews(PawnController& pawn);
    void Offer(std::string_view part, bool isOffered) const;

    template <class Tool>
    Tool& FindTool() const;

    AssetRef<InputActions> InputActionAsset;
    Template PawnViews;
    ObjectRef<Label> DroneResult;
    ObjectRef<Toggle> WallsToggle;
    std::map<std::string, std::vector<ObjectRef<SceneObject>>> Parts; // by what they need
};

} // namespace Kwex::Valdor
