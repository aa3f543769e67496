#pragma once
#include "engine/base/Colour.h"
#include "engine/objects/Component.h"
#include "framework/assets/AddressablesResponse.h"
#include "game/domain/player/PlayerParts.h"
#include "game/pawns/characters/AnimationMode.h"

namespace Orbis {
class Animator;
class AnimatorId;
class Particles;
} // namespace Orbis

namespace Kwex::Valdor {

class ICharacterAssetsLoadingService;
class SocketsController;

/// Holds the model of a player's look, and keeps only that one loaded. Of loads that overlap the newest shows; the others end
/// without an error. One that fails leaves no model, and throws.
class BaseCharacter : public Component {
public:
    static void Describe(TypeBuilder<BaseCharacter>& type);

    /// Before the first load.
    void Init();

    /// The colour counts only for a skin that takes one.
    virtual Task<> LoadSkinAndColor(Ref<PlayerCustom> custom, bool isLocalPlayer = false);
    Task<> LoadSkin(int skinNumber, bool isLocalPlayer = false) { return Load(skinNumber, std::nullopt, isLocalPlayer); }

    /// On the model that is shown; throws without one.
    virtual void LoadColor(int skinColorId);

    bool PawnLoaded() const { return bool(Pawn); }

    // Absent without a model.
    ObjectRef<SceneObject> Pawn;
    ObjectRef<Valdor::SocketsController> SocketsController;
    ObjectRef<Orbis::Animator> Animator;

    int LoadedSkinId = 0;
    Valdor::AnimationMode AnimationMode = Valdor::AnimationMode::Ui;

protected:
    /// It has its animations and its colour.
    virtual void OnModelShown() {}

    /// A load that is under way comes to nothing.
    void RemoveModel();

    /// On the model's animator; nothing without a model.
    void Trigger(AnimatorId name);

    void OnRemoved() override { RemoveModel(); }

    Ref<ICharacterAssetsLoadingService> Catalogue;

private:
    Task<> Load(int skinNumber, std::optional<Colour> colour, bool isLocalPlayer);
    void Show(const SceneObject& model, bool isLocalPlayer);

    ObjectRef<Particles> ParticlesLoading;
    AddressableHandle ModelHandle;
    unsigned LatestLoad = 0;
};

} // namespace Kwex::Valdor
