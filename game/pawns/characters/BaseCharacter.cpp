#include "game/pawns/characters/BaseCharacter.h"

#include "engine/base/Layers.h"
#include "engine/effects/Particles.h"
#include "engine/graphics/Drawable.h"
#include "engine/objects/Clone.h"
#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/pawns/characters/SocketsController.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void BaseCharacter::Describe(TypeBuilder<BaseCharacter>& type)
{
    type.Name("Kwex.Valdor.Controller.BaseCharacter");
    type.Base<Component>();
    type.Member("AnimationMode", &BaseCharacter::AnimationMode);
    type.Member("ParticlesLoading", &BaseCharacter::ParticlesLoading);
}

void BaseCharacter::Init()
{
    Catalogue = GetService<ICharacterAssetsLoadingService>();
}

Task<> BaseCharacter::LoadSkinAndColor(Ref<PlayerCustom> custom, bool isLocalPlayer)
{
    std::optional<Colour> colour;
    if (Catalogue->GetSkinDefinition(custom->SkinId)->CanChangeSkinColor)
        colour = Catalogue->GetSkinColorDefinition(custom->SkinColorId).Color;
    const Task<> loading = Load(custom->SkinId, colour, isLocalPlayer);
    if (ParticlesLoading && !loading.IsDone())
        ParticlesLoading->Play();
    co_await loading;
}

Task<> BaseCharacter::Load(int skinNumber, std::optional<Colour> colour, bool isLocalPlayer)
{
    RemoveModel();
    const unsigned load = LatestLoad;
    const Ref<SkinDefinition> skin = Catalogue->GetSkinDefinition(skinNumber);
    const auto response = co_await Catalogue->AddressablesManager()->LoadAsset(skin->PrefabAssetReference);
    if (load != LatestLoad || !IsAlive())
        co_return;
    if (ParticlesLoading)
        ParticlesLoading->Stop();
    if (response.Exception) {
        Log::I(this, fmt::format("Falha ao carregar skin {}", skinNumber));
        std::rethrow_exception(response.Exception);
    }
    ModelHandle = response.OperationHandle;
    LoadedSkinId = skinNumber;
    Show(*response.Data, isLocalPlayer);
    if (colour)
        SocketsController->SetSkinColor(*colour);
    OnModelShown();
}

void BaseCharacter::Show(const SceneObject& model, bool isLocalPlayer)
{
    Pawn = Clone(model, &Owner());
    SocketsController = Pawn->Find<Valdor::SocketsController>();
    Animator = SocketsController->Animator;
    SocketsController->SetAnimatorOverride(AnimationMode);

    // A screen's camera sees its own layer only.
    const bool isInRound = AnimationMode == Valdor::AnimationMode::Gameplay;
    if (isLocalPlayer || !isInRound)
        for (const ObjectRef<Drawable>& drawable : Pawn->FindAllBelow<Drawable>(Inactive::Include))
            drawable->Owner().Layer = isInRound ? Layers::LocalModel : Owner().Layer;
}

void BaseCharacter::LoadColor(int skinColorId)
{
    if (!SocketsController)
        throw InvalidOperationError("Must load skin before.");
    SocketsController->SetSkinColor(Catalogue->GetSkinColorDefinition(skinColorId).Color);
}

void BaseCharacter::RemoveModel()
{
    LatestLoad++;
    if (Pawn)
        Pawn->Destroy();
    if (ParticlesLoading)
        ParticlesLoading->Stop();
    ModelHandle = {};
}

void BaseCharacter::Trigger(AnimatorId name)
{
    if (Animator)
        Animator->SetTrigger(name);
}

} // namespace Kwex::Valdor
