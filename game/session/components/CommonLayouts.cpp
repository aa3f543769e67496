/*
 * Reads the components that all modes share out of a packet, one UpdateProperties for each. Every
 * read moves the reader on, so the order of the statements is the wire format and can't be changed
 * on one side alone. Where a code is checked, that happens before the component takes the new
 * value. Some methods at the end of a component's reading answer simple questions about what was
 * read.
 */
#include "engine/base/Checked.h"
#include "game/session/Quantizing.h"
#include "game/session/components/AbilityComponents.h"
#include "game/session/components/Command.h"
#include "game/session/components/MovementComponents.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/input/Deserializer.h"

namespace Kwex::Valdor::Ecs {

// How the components that all modes share lie on the wire.

using namespace Deserializer;

void Command::UpdateProperties(FieldReader& packet)
{
    // Adds to the set and never replaces it: codes 3 and 3 leave one Qualify beside whatever was
    // still waiting. Codes are not checked against the enumeration.
    for (const std::uint8_t code : packet.ReadByteList())
        Commands.insert(static_cast<CommandType>(code));
}

void Player::UpdateProperties(FieldReader& packet)
{
    Nickname = packet.ReadString();
}

void Index::UpdateProperties(FieldReader& packet)
{
    Value = packet.ReadByte();
}

void Custom::UpdateProperties(FieldReader& packet)
{
    // Read into locals first, as C++ doesn't fix the order in which call arguments are evaluated;
    // two reads inside the call could swap skin and colour.
    const int skinId = packet.ReadByte();
    const int skinColorId = packet.ReadByte();
    Value = MakeRef<PlayerCustom>(skinId, skinColorId);
}

void Abilities::UpdateProperties(FieldReader& packet)
{
    constexpr std::size_t SlotCount = 2;
    // Taken before the lists are cleared, so a read that throws leaves the old abilities whole.
    const Realtime::ByteView slots = packet.ReadBytes(SlotCount);
    AbilitiesNames.clear();
    Levels.clear();
    for (const std::uint8_t slot : slots) {
        // The high four bits name the ability and the low four give its level: 0x23 is ability 2
        // at level 3. An Unknown slot is left out of both lists, so equal places still belong
        // together.
        if (const auto name = static_cast<AbilityName>(slot >> 4); name != AbilityName::Unknown) {
            AbilitiesNames.push_back(name);
            Levels.push_back(slot & 0x0F);
        }
    }
}

int Abilities::GetAbilityLevel(AbilityName abilityName) const
{
    // A name that isn't listed gives an index one past the end, which a plain subscript must not
    // be handed; hence At.
    return At(Levels, std::ranges::find(AbilitiesNames, abilityName) - AbilitiesNames.begin());
}

void Team::UpdateProperties(FieldReader& packet)
{
    Value = static_cast<TeamDefinition>(packet.ReadByte());
}

void Bot::UpdateProperties(FieldReader& packet)
{
    // One byte for 0 to 1: 255 reads as 1 and 51 as 0.2.
    Dumbness = Quantized::Share.Read(packet);
}

void ServerPosition3::UpdateProperties(FieldReader& packet)
{
    Value = Quantized::Position.Read(packet);
}

void Velocity::UpdateProperties(FieldReader& packet)
{
    Value = DeserializeVelocityQuantized(packet);
}

void Heading::UpdateProperties(FieldReader& packet)
{
    constexpr float DegreesPerRadian = 57.29578f;
    // A full turn is cut into 255 steps of about 1.41 degrees, so byte 64 becomes roughly 90.35
    // degrees.
    Value = Quantized::Radians.Read(packet) * DegreesPerRadian;
}

void AnimationFlags::UpdateProperties(FieldReader& packet)
{
    Flags = static_cast<AnimationType>(packet.ReadUShort());
}

void VfxFlags::UpdateProperties(FieldReader& packet)
{
    Flags = static_cast<EcsVfxType>(packet.ReadULong());
}

void Version::UpdateProperties(FieldReader& packet)
{
    Value = packet.ReadByte();
}

void GameState::UpdateProperties(FieldReader& packet)
{
    const auto state = static_cast<GameStateValue>(packet.ReadByte());
    // A range test is enough because the states run from 1 to 5 without a gap; 0 and 6 are
    // refused. A state added at either end has to move these bounds.
    if (state < GameStateValue::Connecting || state > GameStateValue::PlayingIntro)
        RefuseCode("Código de GameState inválido", "stateCode", static_cast<int>(state));
    Value = state;
    ElapsedTimeAfterLastStateChange = DeserializeTimeSpan(packet);
}

void ServerTime::UpdateProperties(FieldReader& packet)
{
    TimeSinceStart = DeserializeTimeSpan(packet);
}

void RoundRules::UpdateProperties(FieldReader& packet)
{
    TotalInGamePlayers = packet.ReadByte();
    NumberOfPlayersToQualify = packet.ReadByte();
    IsFinalRound = packet.ReadBool();
}

void Seed::UpdateProperties(FieldReader& packet)
{
    Value = packet.ReadByte();
}

void EndgameCountdown::UpdateProperties(FieldReader& packet)
{
    Countdown = DeserializeTimeSpan(packet);
    TotalTime = DeserializeTimeSpan(packet);
}

void Medal::UpdateProperties(FieldReader& packet)
{
    constexpr std::array Known{MedalType::None, MedalType::Bronze, MedalType::Silver, MedalType::Gold};
    const auto medal = static_cast<MedalType>(packet.ReadByte());
    // Checked against a list, so the medal codes needn't be consecutive; a new medal has to be
    // added to it.
    if (!Contains(Known, medal))
        RefuseCode("Código de Tipo de Medalha inválido", "medalType", static_cast<int>(medal));
    ResultType = medal;
    Label = packet.ReadString();
}

void TimeRecord::UpdateProperties(FieldReader& packet)
{
    Value = DeserializeTimeSpan(packet);
    // Qualified because the member of the same name hides the type in here.
    RecordType = static_cast<Valdor::RecordType>(packet.ReadByte());
}

void ScoreRecord::UpdateProperties(FieldReader& packet)
{
    Value = packet.ReadByte();
    RecordType = static_cast<Valdor::RecordType>(packet.ReadByte());
}

void GamePlayerScore::UpdateProperties(FieldReader& packet)
{
    PlayerIndex.clear(); // so that a cut packet pairs no new index with an old score
    Score.clear();
    PlayerIndex = packet.ReadByteList();
    Score = packet.ReadUShortList();
}

bool GamePlayerScore::AtLeastOnePlayerScored() const
{
    // False for an empty list, so it also holds before any score has come.
    return std::ranges::any_of(Score, [](int points) { return points != 0; });
}

void GameTeamScore::UpdateProperties(FieldReader& packet)
{
    const std::vector<std::uint8_t> teams = packet.ReadByteList();
    const std::vector<std::uint8_t> points = packet.ReadByteList();
    std::map<TeamDefinition, int> scores;
    // The two lists pair up by place, and what the longer one has beyond the shorter is ignored:
    // two teams with one score give one entry.
    for (std::size_t place = 0; place < std::min(teams.size(), points.size()); place++)
        if (!scores.emplace(static_cast<TeamDefinition>(teams[place]), points[place]).second)
            RefuseCode("A team is listed twice.", "team", teams[place]);
    // A side listed alone gets its opponent at zero: only TeamB with 4 becomes TeamA 0 and TeamB
    // 4. An empty list, or Neutral alone, stays as it is.
    if (scores.size() == 1 && !scores.contains(TeamDefinition::Neutral))
        scores.emplace(scores.contains(TeamDefinition::TeamA) ? TeamDefinition::TeamB : TeamDefinition::TeamA, 0);
    // Built aside and moved in last, so a packet that throws on the way leaves the earlier scores
    // standing.
    Scores = std::move(scores);
}

void GameWinningScore::UpdateProperties(FieldReader& packet)
{
    Value = packet.ReadByte();
}

void BaseAbility::UpdateProperties(FieldReader& packet)
{
    PlayerIndex = packet.ReadByte();
    Position = Quantized::Position.Read(packet);
    CreationTime = DeserializeTimeSpan(packet);
}

} // namespace Kwex::Valdor::Ecs
