#pragma once
#include "engine/base/Guid.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class ButtonController;
class PlayerSummary;
class ProfileIconController;
class TextController;

/// Name, avatar and level of another player; a tap opens the profile.
class PlayerCardController final : public Component {
public:
    static void Describe(TypeBuilder<PlayerCardController>& type);

    void Init(const PlayerSummary& summary);
    void Init(const std::string& username, const std::string& avatarUrl, const std::string& level, Guid playerId);

private:
    ObjectRef<TextController> PlayerNameText;
    ObjectRef<ProfileIconController> ProfileIcon;
    ObjectRef<TextController> LevelText;
    ObjectRef<ButtonController> ProfileButton;
};

} // namespace Kwex::Valdor
