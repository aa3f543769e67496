/*
 * Describes the account messages and turns the answers into domain objects. Most conversions hand
 * the fields to a constructor by position, often in another order than the struct declares them,
 * so the argument order matters more than it seems. A registration is converted in two steps,
 * first the AuthData and then the player that receives it, while a conflict does both at once.
 * PlayerSocialConnect builds on the conflict and keeps its token apart as well.
 */
#include "game/wire/player/Account.h"

#include "game/wire/Mapping.h"

namespace Kwex::Valdor::Wire {

void PlayerProfile::Describe(TypeBuilder<PlayerProfile>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerProfile");
    type.Member("FirstRename", &PlayerProfile::FirstRename);
    type.Member("Username", &PlayerProfile::Username);
    type.Member("AvatarUrl", &PlayerProfile::AvatarUrl);
}

Ref<Valdor::PlayerProfile> PlayerProfile::ToDomain() const
{
    // FirstRename is declared first but passed third. The fourth argument has no counterpart in
    // the wire struct.
    return MakeRef<Valdor::PlayerProfile>(Username, AvatarUrl, FirstRename, "");
}

void PlayerCustom::Describe(TypeBuilder<PlayerCustom>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerCustom");
    type.Member("CharacterSkin", &PlayerCustom::CharacterSkin);
    type.Member("CharacterSkinColor", &PlayerCustom::CharacterSkinColor);
}

Ref<Valdor::PlayerCustom> PlayerCustom::ToDomain() const
{
    // Skin first, then colour; both are int, so an exchange would go unnoticed.
    return MakeRef<Valdor::PlayerCustom>(CharacterSkin, CharacterSkinColor);
}

void PlayerLevel::Describe(TypeBuilder<PlayerLevel>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerLevel");
    type.Member("LevelNumber", &PlayerLevel::LevelNumber);
    type.Member("XpRequiredToNextLevel", &PlayerLevel::XpRequiredToNextLevel);
    type.Member("CurrentLevelXp", &PlayerLevel::CurrentLevelXp);
}

Ref<PlayerProgress> PlayerLevel::ToDomain() const
{
    // The two amounts of experience change places compared with the struct. At level 4 with 30
    // points gained and 100 required, the call is (4, 30, 100), although the declaration puts the
    // 100 before the 30.
    return MakeRef<PlayerProgress>(LevelNumber, CurrentLevelXp, XpRequiredToNextLevel);
}

void PlayerPower::Describe(TypeBuilder<PlayerPower>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerPower");
    type.Member("Value", &PlayerPower::Value);
}

Ref<Valdor::PlayerPower> PlayerPower::ToDomain() const
{
    return MakeRef<Valdor::PlayerPower>(Value);
}

void PlayerBank::Describe(TypeBuilder<PlayerBank>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerBank");
    type.Member("Coins", &PlayerBank::Coins);
    type.Member("Gems", &PlayerBank::Gems);
}

Ref<Valdor::PlayerBank> PlayerBank::ToDomain() const
{
    // Coins come before gems, and as both are int the compiler cannot check the order.
    return MakeRef<Valdor::PlayerBank>(Coins, Gems);
}

// Has no conversion of its own: PlayerConflict derives from it and reads the shared fields.
void PlayerBasic::Describe(TypeBuilder<PlayerBasic>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerBasic");
    type.Member("Id", &PlayerBasic::Id);
    type.Member("Profile", &PlayerBasic::Profile);
    type.Member("Custom", &PlayerBasic::Custom);
    type.Member("Level", &PlayerBasic::Level);
}

void PlayerRegister::Describe(TypeBuilder<PlayerRegister>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerRegister");
    type.Member("Id", &PlayerRegister::Id);
    type.Member("DateCreated", &PlayerRegister::DateCreated);
    type.Member("Token", &PlayerRegister::Token);
}

// Wraps the token only. Each call makes a new object, so a caller that wants to share one AuthData
// must keep the result.
Ref<AuthData> PlayerRegister::GetAuthData() const
{
    return MakeRef<AuthData>(Token);
}

// Takes the AuthData from outside instead of making it, so the caller decides which object the
// player gets. The parameter is moved on, as it is not needed afterwards.
Ref<PlayerLocal> PlayerRegister::ToPlayerLocal(Ref<AuthData> authData) const
{
    return MakeRef<PlayerLocal>(std::move(authData), Id, DateCreated);
}

void PlayerConflict::Describe(TypeBuilder<PlayerConflict>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerConflict");
    // Without this the id and the optional parts, which live in PlayerBasic, would not be
    // mentioned here.
    type.Base<PlayerBasic>();
    type.Member("DateCreated", &PlayerConflict::DateCreated);
    type.Member("Token", &PlayerConflict::Token);
}

Ref<PlayerLocal> PlayerConflict::ToDomain() const
{
    // Designated initialisers have to follow the declaration order of PlayerParts, so Profile
    // stays ahead of Level.
    const PlayerParts parts{.Profile = Mapped(Profile), .Level = Mapped(Level)};
    // Makes the AuthData in place from the conflict's own token, so the resulting player carries
    // the credentials of the account that already exists.
    return MakeRef<PlayerLocal>(MakeRef<AuthData>(Token), Id, DateCreated, parts);
}

void PlayerSocialConnect::Describe(TypeBuilder<PlayerSocialConnect>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerSocialConnect");
    type.Member("Conflict", &PlayerSocialConnect::Conflict);
    type.Member("FirstConnected", &PlayerSocialConnect::FirstConnected);
    type.Member("AccountAlreadyLinked", &PlayerSocialConnect::AccountAlreadyLinked);
}

Ref<Valdor::PlayerSocialConnect> PlayerSocialConnect::ToDomain() const
{
    // The optional may be empty, and reading Conflict->Token then would be undefined, hence the
    // test. Without a conflict the token is a default-constructed Guid.
    const Guid token = Conflict ? Conflict->Token : Guid();
    // With a conflict, the token reaches the domain twice: once directly and once inside the
    // AuthData of the converted player.
    return MakeRef<Valdor::PlayerSocialConnect>(token, MappedOrNone(Conflict), FirstConnected, AccountAlreadyLinked);
}

void ProfileRequest::Describe(TypeBuilder<ProfileRequest>& type)
{
    type.Name("Kwex.Valdor.Wire.ProfileRequest");
    type.Member("Username", &ProfileRequest::Username);
}

void PlayerProfileUpdate::Describe(TypeBuilder<PlayerProfileUpdate>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerProfileUpdate");
    type.Member("ResultCode", &PlayerProfileUpdate::ResultCode);
}

Ref<Valdor::PlayerProfileUpdate> PlayerProfileUpdate::ToDomain() const
{
    // The code is passed on as it is, since the wire struct already uses the domain's enum.
    return MakeRef<Valdor::PlayerProfileUpdate>(ResultCode);
}

void Consent::Describe(TypeBuilder<Consent>& type)
{
    type.Name("Kwex.Valdor.Wire.Consent");
    type.Member("ConsentUrl", &Consent::ConsentUrl);
    type.Member("ConsentUrlUpdate", &Consent::ConsentUrlUpdate);
    type.Member("TermsOfServiceUrl", &Consent::TermsOfServiceUrl);
    type.Member("PrivacyPolicyUrl", &Consent::PrivacyPolicyUrl);
    type.Member("GoogleCmpEnabled", &Consent::GoogleCmpEnabled);
    type.Member("Show", &Consent::Show);
}

// The message contains only addresses, so the text itself has to come from the caller. It is taken
// by value and moved into the result, which spares a copy when the caller passes a temporary.
Ref<Valdor::Consent> Consent::ToDomain(std::string text) const
{
    // Text goes between the consent addresses and the other two. Four strings of one type surround
    // it, so check the order against the domain constructor when changing it.
    return MakeRef<Valdor::Consent>(
        ConsentUrl, ConsentUrlUpdate, std::move(text), TermsOfServiceUrl, PrivacyPolicyUrl, GoogleCmpEnabled, Show);
}

} // namespace Kwex::Valdor::Wire
