#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

#include <vector>

namespace Orbis {
class Animator;
class AudioClip;
class Body;
class Collider;
class Particles;
} // namespace Orbis

namespace Kwex::Valdor {

class QualificationCharacter;

/// The machine that takes the eliminated away. Its animation sweeps the intakes along the stand; whom they touch, it swallows.
class QualifierVaccum final : public Component {
public:
    static void Describe(TypeBuilder<QualifierVaccum>& type);

    using Characters = std::vector<ObjectRef<QualificationCharacter>>;

    /// These cheer when it is done.
    void TurnOn(Characters qualifiedPlayers) { StartRoutine(Run(std::move(qualifiedPlayers))); }
    /// Does nothing to one who has qualified, or was caught before.
    void Catch(QualificationCharacter& character, SceneObject& entrance);

private:
    Routine Run(Characters qualifiedPlayers);
    Routine Suck(ObjectRef<QualificationCharacter> character, ObjectRef<SceneObject> entrance);
    void OpenIntakes(bool isOpen);
    void Push(Body& body) const;

    ObjectRef<Orbis::Animator> Animator;
    float SequenceTotalDuration = 0; // how long the intakes are open
    ObjectRef<SceneObject> VaccumEndTarget;
    ObjectRef<SceneObject> VaccumFinalPosition;
    Vector2 VaccumExitForce{0}; // the least and the most, for each metre to go
    ObjectRef<Particles> PfxVaccumIn1;
    ObjectRef<Particles> PfxVaccumIn2;
    ObjectRef<Particles> PfxVaccumEnd;
    ObjectRef<Collider> Collider1;
    ObjectRef<Collider> Collider2;
    AssetRef<AudioClip> SfxStart;
    AssetRef<AudioClip> SfxGulp;
    AssetRef<AudioClip> SfxCheer;
};

} // namespace Kwex::Valdor
