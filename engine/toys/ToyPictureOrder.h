#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"

namespace Orbis {

class Sprite;

/// Has toys' pictures taken while a screen waits anyway, so that a later screen finds them ready on a first run too.
class ToyPictureOrder final : public Component {
public:
    static void Describe(TypeBuilder<ToyPictureOrder>& type);

private:
    void OnStarted() override;

    std::vector<AssetRef<Sprite>> Sprites;
};

} // namespace Orbis
