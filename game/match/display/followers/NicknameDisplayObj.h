#pragma once
#include "game/match/display/followers/DisplayObjBase.h"
#include "game/session/components/TeamDefinition.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class TextController;

class NicknameDisplayObj final : public DisplayObjBase {
public:
    static void Describe(TypeBuilder<NicknameDisplayObj>& type);

    void SetupTeam(const std::string& nickname, TeamDefinition team, bool isLocal);
    /// With the player's power, for the screen between rounds.
    void Setup(const std::string& nickname, int power, bool isLocal);

    /// All of it gets smaller where the name is long.
    void FitInto(float width);

    void Show();
    void Hide();
    void ShowHideSkillInvulnerability(bool show);

private:
    ObjectRef<TextController> NicknameLabel;
    ObjectRef<TextController> PowerLabel;
    ObjectRef<DsLayoutChanger> NicknameDsLayoutChanger;
    ObjectRef<KinomatorBase> HolderKinomator;
    ObjectRef<KinomatorBase> SequencerSkillInvulnerability;
};

} // namespace Kwex::Valdor
