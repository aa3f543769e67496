/*
 * Turns the party messages into domain objects and describes their fields. State and join status
 * travel as words, which two local parsers look up in fixed tables and reject with an
 * ArgumentError if they are unknown. PartyUpdate is the centre: it unwraps its optional fields,
 * looks up the match mode, parses the state and converts the slots, and only then seats the
 * players. The slots convert their own parts in the same way, through Mapped.
 */
#include "game/wire/party/PartyMessages.h"

#include "game/wire/Mapping.h"
#include "game/wire/Words.h"

namespace Kwex::Valdor::Wire {

namespace {

// Turns the word for a party state into its enum value, so "FindingMatch" gives
// PartyState::FindingMatch. A new state needs an entry in the table, or updates that carry it will
// throw.
PartyState ParseState(const std::string& word)
{
    using enum PartyState;
    // The using-declaration stays inside the function because both enums have an InGame, and at
    // namespace level the two would clash.
    static constexpr Word<PartyState> Words[] = {{"Forming", Forming}, {"FindingMatch", FindingMatch}, {"InGame", InGame}};
    // The result is dereferenced only after the test, since a word outside the table yields no
    // value.
    if (const auto state = FindWord(Words, word))
        return *state;
    // The unknown word is part of the message, so a log of the error shows what was received.
    throw ArgumentError("Estado da party desconhecido: " + word);
}

// Works like ParseState, for the answer to a join request. Refusals such as "Full" or
// "VersionMismatch" are ordinary values here; only a word outside the table throws.
PartyJoinResponseStatus ParseJoinStatus(const std::string& word)
{
    using enum PartyJoinResponseStatus;
    static constexpr Word<PartyJoinResponseStatus> Words[] = {
        {"Ok", Ok},
        {"NotFound", NotFound},
        {"Full", Full},
        {"InGame", InGame},
        {"VersionMismatch", VersionMismatch},
        {"LanguageMismatch", LanguageMismatch},
    };
    if (const auto status = FindWord(Words, word))
        return *status;
    throw ArgumentError("Join status desconhecido: " + word);
}

} // namespace

void PartyPlayerCustom::Describe(TypeBuilder<PartyPlayerCustom>& type)
{
    type.Name("Kwex.Valdor.Wire.PartyPlayerCustom");
    type.Member("SkinId", &PartyPlayerCustom::SkinId);
    type.Member("SkinColorId", &PartyPlayerCustom::SkinColorId);
}

// Both ids have the same type, so their order is the only thing that tells skin from colour.
Ref<Valdor::PlayerCustom> PartyPlayerCustom::ToDomain() const
{
    return MakeRef<Valdor::PlayerCustom>(SkinId, SkinColorId);
}

void PartyPlayerPower::Describe(TypeBuilder<PartyPlayerPower>& type)
{
    type.Name("Kwex.Valdor.Wire.PartyPlayerPower");
    type.Member("PowerValue", &PartyPlayerPower::PowerValue);
}

Ref<Valdor::PlayerPower> PartyPlayerPower::ToDomain() const
{
    return MakeRef<Valdor::PlayerPower>(PowerValue);
}

void PartyPlayerProfile::Describe(TypeBuilder<PartyPlayerProfile>& type)
{
    type.Name("Kwex.Valdor.Wire.PartyPlayerProfile");
    type.Member("Username", &PartyPlayerProfile::Username);
    type.Member("AvatarUrl", &PartyPlayerProfile::AvatarUrl);
}

Ref<Valdor::PartyPlayerProfile> PartyPlayerProfile::ToDomain() const
{
    return MakeRef<Valdor::PartyPlayerProfile>(Username, AvatarUrl);
}

void PartyPlayerLevelModel::Describe(TypeBuilder<PartyPlayerLevelModel>& type)
{
    type.Name("Kwex.Valdor.Wire.PartyPlayerLevelModel");
    type.Member("LevelNumber", &PartyPlayerLevelModel::LevelNumber);
}

PartyPlayerLevel PartyPlayerLevelModel::ToDomain() const
{
    return {LevelNumber};
}

void PartySlot::Describe(TypeBuilder<PartySlot>& type)
{
    type.Name("Kwex.Valdor.Wire.PartySlot");
    type.Member("PlayerId", &PartySlot::PlayerId);
    type.Member("Host", &PartySlot::Host);
    type.Member("Ready", &PartySlot::Ready);
    type.Member("Online", &PartySlot::Online);
    type.Member("Custom", &PartySlot::Custom);
    type.Member("Power", &PartySlot::Power);
    type.Member("Profile", &PartySlot::Profile);
    type.Member("Level", &PartySlot::Level);
}

// Builds the slot of one member. The bare id is wrapped in a PlayerIdentificavel, and the four
// optional parts are converted one by one.
Ref<Valdor::PartySlot> PartySlot::ToDomain() const
{
    const auto slot = MakeRef<Valdor::PartySlot>();
    slot->Player = MakeRef<PlayerIdentificavel>(PlayerId);
    // The wire says Host where the domain says Leader; the value is the same.
    slot->Leader = Host;
    slot->Ready = Ready;
    slot->Online = Online;
    slot->Custom = Mapped(Custom);
    slot->Power = Mapped(Power);
    slot->Profile = Mapped(Profile);
    slot->Level = Mapped(Level);
    return slot;
}

void SessionConnectionInfo::Describe(TypeBuilder<SessionConnectionInfo>& type)
{
    type.Name("Kwex.Valdor.Wire.SessionConnectionInfo");
    type.Member("SessionId", &SessionConnectionInfo::SessionId);
    type.Member("SessionType", &SessionConnectionInfo::SessionType);
    type.Member("ServerIp", &SessionConnectionInfo::ServerIp);
    type.Member("ServerPort", &SessionConnectionInfo::ServerPort);
    type.Member("MatchId", &SessionConnectionInfo::MatchId);
    type.Member("RoundId", &SessionConnectionInfo::RoundId);
}

Ref<Valdor::SessionConnectionInfo> SessionConnectionInfo::ToDomain() const
{
    // Unwrapped in a statement of its own, so it is dealt with before the session type is parsed.
    // Inside the call below, C++ would not fix the order of the two.
    const std::string& address = Present(ServerIp, "serverIp");
    // SessionType is still a word at this point and becomes an enum value in ParseSessionType.
    return MakeRef<Valdor::SessionConnectionInfo>(
        SessionId, ParseSessionType(SessionType), address, ServerPort, MatchId, RoundId);
}

void PartyUpdate::Describe(TypeBuilder<PartyUpdate>& type)
{
    type.Name("Kwex.Valdor.Wire.PartyUpdate");
    type.Member("PartyId", &PartyUpdate::PartyId);
    type.Member("MatchMode", &PartyUpdate::MatchMode);
    type.Member("Code", &PartyUpdate::Code);
    type.Member("State", &PartyUpdate::State);
    type.Member("Slots", &PartyUpdate::Slots);
    type.Member("ConnectionInfo", &PartyUpdate::ConnectionInfo);
}

// Needs more than the message itself: the mode list to resolve the mode's name, and the local
// player and party size for the seating. If a step throws, the half-filled party is not returned,
// so the caller does not see a partial update.
Ref<Valdor::PartyUpdate> PartyUpdate::ToDomain(
    const PlayerIdentificavel& playerLocal, int partySize, const Valdor::MatchModeConfigList& modes) const
{
    const std::string& mode = Present(MatchMode, "matchMode");
    const auto party = MakeRef<Valdor::PartyUpdate>();
    // The connection data is optional: a party can be described without a session to connect to.
    party->ConnectionInfo = MappedOrNone(ConnectionInfo);
    party->PartyId = PartyId;
    party->Code = Present(Code, "code");
    // Compares names for exact equality, so "Duo" would not find an entry called "duo". The lambda
    // refers to mode, which outlives the call. The party receives the configuration found in the
    // list, not just its name.
    party->MatchModeConfig = First(modes.Configs, [&](const auto& known) { return known->MatchMode == mode; });
    party->State = ParseState(Present(State, "state"));
    // Comes after the other fields are set. The wire slots are converted first, so Seat receives
    // domain slots together with the local player and the party size.
    party->Seat(Mapped(Present(Slots, "slots")), playerLocal, partySize);
    return party;
}

void PartyPlayerJoinResponse::Describe(TypeBuilder<PartyPlayerJoinResponse>& type)
{
    type.Name("Kwex.Valdor.Wire.PartyPlayerJoinResponse");
    type.Member("Status", &PartyPlayerJoinResponse::Status);
}

// Unwraps the status and parses it, so an unknown word throws instead of producing a response.
Ref<PartyJoinResponse> PartyPlayerJoinResponse::ToDomain() const
{
    return MakeRef<PartyJoinResponse>(ParseJoinStatus(Present(Status, "status")));
}

void PlayerInvitePartyNotification::Describe(TypeBuilder<PlayerInvitePartyNotification>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInvitePartyNotification");
    type.Member("PlayerWhoInvited", &PlayerInvitePartyNotification::PlayerWhoInvited);
    type.Member("PartyCode", &PlayerInvitePartyNotification::PartyCode);
}

Ref<PartyInviteNotification> PlayerInvitePartyNotification::ToDomain() const
{
    return MakeRef<PartyInviteNotification>(PlayerWhoInvited, PartyCode);
}

// Only the name is described because the message has no data: its arrival is the whole content.
void FrontUpdateRequest::Describe(TypeBuilder<FrontUpdateRequest>& type)
{
    type.Name("Kwex.Valdor.Wire.FrontUpdateRequest");
}

// Likewise without fields; it does not say who was removed or by whom.
void KickNotification::Describe(TypeBuilder<KickNotification>& type)
{
    type.Name("Kwex.Valdor.Wire.KickNotification");
}

} // namespace Kwex::Valdor::Wire
