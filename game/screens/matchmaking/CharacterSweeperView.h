#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Image;
class Rectangle;
class Sprite;
} // namespace Orbis

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

struct SweeperCharacter {
    static void Describe(TypeBuilder<SweeperCharacter>& type);

    AssetRef<Sprite> CharacterSprite;
    Vector2 SpriteOffset{0};
};

/// Sweeps one portrait after another through its frame, never the same twice in a row. It runs by itself.
class CharacterSweeperView final : public Component {
public:
    static void Describe(TypeBuilder<CharacterSweeperView>& type);

private:
    void OnStarted() override;
    Routine Sweep();
    const SweeperCharacter& Roll();

    ObjectRef<Image> PortraitImage;
    ObjectRef<Rectangle> PortraitOffset;
    ObjectRef<KinomatorBase> Kinomator;
    std::vector<SweeperCharacter> Characters;
    float Delay = 1; // how long one stays, in seconds
    int LastRoll = -1;
};

} // namespace Kwex::Valdor
