#pragma once
#include "game/domain/player/AccountResults.h"
#include "game/domain/player/AuthData.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/domain/road/PlayerProgress.h"
#include "game/domain/settings/Consent.h"
#include "game/wire/Shape.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct PlayerProfile {
    static void Describe(TypeBuilder<PlayerProfile>& type);

    Ref<Valdor::PlayerProfile> ToDomain() const;

    bool FirstRename = false;
    std::string Username;
    std::string AvatarUrl;
};

struct PlayerCustom {
    static void Describe(TypeBuilder<PlayerCustom>& type);

    Ref<Valdor::PlayerCustom> ToDomain() const;

    int CharacterSkin = 0;
    int CharacterSkinColor = 0;
};

struct PlayerLevel {
    static void Describe(TypeBuilder<PlayerLevel>& type);

    // The domain type has another name here: PlayerLevel becomes PlayerProgress.
    Ref<PlayerProgress> ToDomain() const;

    int LevelNumber = 0;
    int XpRequiredToNextLevel = 0;
    int CurrentLevelXp = 0;
};

struct PlayerPower {
    static void Describe(TypeBuilder<PlayerPower>& type);

    Ref<Valdor::PlayerPower> ToDomain() const;

    int Value = 0;
};

struct PlayerBank {
    static void Describe(TypeBuilder<PlayerBank>& type);

    Ref<Valdor::PlayerBank> ToDomain() const;

    int Coins = 0;
    int Gems = 0;
};

struct PlayerBasic {
    static void Describe(TypeBuilder<PlayerBasic>& type);

    Guid Id;
    // Each part may be absent, so test it before reading it.
    std::optional<PlayerProfile> Profile;
    std::optional<PlayerCustom> Custom;
    std::optional<PlayerLevel> Level;
};

/// The answer to a login, a registration and a recovery.
struct PlayerRegister {
    static void Describe(TypeBuilder<PlayerRegister>& type);

    // Creates a new AuthData from Token at each call.
    Ref<AuthData> GetAuthData() const;
    // Combines the given AuthData with Id and DateCreated; it does not read Token, so the
    // credentials are those the caller passes.
    Ref<PlayerLocal> ToPlayerLocal(Ref<AuthData> authData) const;

    Guid Id;
    DateTime DateCreated;
    Guid Token;
};

/// The player to whom a social account already belongs.
struct PlayerConflict : PlayerBasic {
    static void Describe(TypeBuilder<PlayerConflict>& type);

    Ref<PlayerLocal> ToDomain() const;

    // Repeated here and not inherited, because PlayerBasic has neither a date nor a token.
    DateTime DateCreated;
    Guid Token;
};

struct PlayerSocialConnect {
    static void Describe(TypeBuilder<PlayerSocialConnect>& type);

    Ref<Valdor::PlayerSocialConnect> ToDomain() const;

    // Set only if there is another player to report, independently of the two flags below as far
    // as this type is concerned.
    std::optional<PlayerConflict> Conflict;
    bool FirstConnected = false;
    bool AccountAlreadyLinked = false;
};

struct ProfileRequest {
    static void Describe(TypeBuilder<ProfileRequest>& type);

    std::string Username;
};

struct PlayerProfileUpdate {
    static void Describe(TypeBuilder<PlayerProfileUpdate>& type);

    Ref<Valdor::PlayerProfileUpdate> ToDomain() const;

    // Starts as Unknown, so an answer that was not filled in does not look like a definite result.
    ProfileUsernameCode ResultCode = ProfileUsernameCode::Unknown;
};

struct Consent {
    static void Describe(TypeBuilder<Consent>& type);

    /// Where the text is to be downloaded from, which is only needed if Show is set.
    const std::string& TextUrl(bool isConsentUpdate) const { return isConsentUpdate ? ConsentUrlUpdate : ConsentUrl; }
    // The default lets a caller convert the message without having downloaded a text.
    Ref<Valdor::Consent> ToDomain(std::string text = {}) const;

    // TextUrl chooses between this address and the next: false gives ConsentUrl, true gives
    // ConsentUrlUpdate. It returns a reference into this object, so the Consent must outlive its
    // use.
    std::string ConsentUrl;
    std::string ConsentUrlUpdate;
    std::string TermsOfServiceUrl;
    std::string PrivacyPolicyUrl;
    bool GoogleCmpEnabled = false;
    bool Show = false;
};

} // namespace Kwex::Valdor::Wire
