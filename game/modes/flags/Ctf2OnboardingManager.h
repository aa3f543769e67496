#pragma once
#include "engine/objects/Component.h"
#include "game/domain/config/Config.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Valdor {

class AnnouncementPanelController;
class Ctf2CategoryManager;
class Ctf2FlagManager;
class Ctf2PlayerManager;
class Ctf2TeamBaseManager;

class Ctf2AnnouncementManager final : public Component {
public:
    static void Describe(TypeBuilder<Ctf2AnnouncementManager>& type);

    void PlayFlag(TextKey textKey, int totalSeconds);
    void PlayBase(TextKey textKey, int totalSeconds);
    void Close();

private:
    ObjectRef<Valdor::AnnouncementPanelController> AnnouncementPanelController;
};

/// Keeps telling the player what to do next: fetch a flag, or take home the one in hand.
class Ctf2OnboardingManager final : public Component {
public:
    static void Describe(TypeBuilder<Ctf2OnboardingManager>& type);

    void Init(const CtfConfig& config);

    /// The hint that is true now. Each stays until it is time to ask anew.
    void ShowHint();
    void ShowHintFlag();
    void ShowHintBase();
    void StopAllHints();

    void PlaySeekFlagsOnboarding();
    void PlayGoBackToTeamBaseOnboarding();
    void PlayWrongLetterOnboarding();

    CtfConfig Config;

private:
    bool IsCarrying() const;

    ObjectRef<Ctf2PlayerManager> PlayerManager;
    ObjectRef<Ctf2AnnouncementManager> AnnouncementManager;
    ObjectRef<Ctf2CategoryManager> CategoryManager;
    ObjectRef<Ctf2TeamBaseManager> TeamBaseManager;
    ObjectRef<Ctf2FlagManager> FlagManager;
};

} // namespace Kwex::Valdor
