#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Image;
class Sprite;
} // namespace Orbis

namespace Kwex::Valdor {

class LazyImageController;

class BasePlayerProfile;

/// A player's avatar. It is fetched when it comes into view, and once for each address.
class ProfileIconController final : public Component {
public:
    static void Describe(TypeBuilder<ProfileIconController>& type);

    void SetImage(const BasePlayerProfile& profile);
    void SetImage(const std::string& avatarUrl);
    void SetImage(Ref<Sprite> picture);

private:
    ObjectRef<LazyImageController> LazyImage;
    ObjectRef<Orbis::Image> Image;
    std::string AvatarUrl;
};

} // namespace Kwex::Valdor
