/*
 * Fills the components of single modes from the packet. The order of the reads is the wire format:
 * no names or lengths guard the fields, so swapping two statements misreads the rest of the
 * packet. The component objects are reused from one update to the next, so lists are either
 * emptied before they are appended to or assigned whole. A refused code throws midway and leaves
 * the fields before it already changed.
 */
#include "game/session/input/Deserializer.h"
#include "game/session/modes/CtfComponents.h"
#include "game/session/modes/JkpComponents.h"
#include "game/session/modes/SupComponents.h"
#include "game/session/modes/SwsComponents.h"
#include "game/session/modes/TriviaComponents.h"
#include "game/session/modes/WlfComponents.h"

namespace Kwex::Valdor::Ecs {

// How the components of single modes lie on the wire.

using namespace Deserializer;

namespace {

// Appends, so the caller has to empty the list first.
void ReadTexts(FieldReader& packet, int count, std::vector<std::string>& texts)
{
    for (int index = 0; index < count; index++)
        texts.push_back(packet.ReadString());
}

/// A list of an enumeration whose values, from 0 to `last`, are its bytes.
template <class State>
void ReadStates(FieldReader& packet, std::vector<State>& states, State last, std::string_view refusal, std::string_view parameter)
{
    // A count byte comes first, then one byte for each state.
    for (const std::uint8_t code : packet.ReadBytes(packet.ReadByte())) {
        // Bytes have no sign, so only the upper end needs a test. With Open = 1 as the last value,
        // a 2 throws; the states before it stay in the list.
        if (static_cast<State>(code) > last)
            RefuseCode(refusal, parameter, code);
        states.push_back(static_cast<State>(code));
    }
}

} // namespace

void WlfBoard::UpdateProperties(FieldReader& packet)
{
    Order = packet.ReadByte();
    Hint = packet.ReadString();
    const Realtime::Grid<char16_t> letters = packet.ReadCharTwoDimensionalArray();
    Realtime::Grid<WlfBoardTile> tiles{letters.Rows, letters.Columns, {}};
    for (const char16_t letter : letters.Cells)
        tiles.Cells.push_back({letter, false});
    // One byte holds both indices, the high four bits first: 0x25 marks At(2, 5). Neither index
    // can exceed 15.
    for (const std::uint8_t cell : packet.ReadByteList())
        tiles.At(cell >> 4, cell & 0x0F).Answer = true;
    Word = packet.ReadString();
    // The tiles are built aside and moved in last, so a read that throws on the way leaves the old
    // tiles whole, though Order and Hint may be new already.
    Tiles = std::move(tiles);
}

void TrvTrivia::UpdateProperties(FieldReader& packet)
{
    constexpr int DoorCount = 4;
    Doors.clear();
    Hint = packet.ReadString();
    // The number of doors isn't sent, so it must agree with the server. Without the clear above, a
    // second update would leave eight texts.
    ReadTexts(packet, DoorCount, Doors);
    Correct = packet.ReadByte();
}

void TrcTrivia::UpdateProperties(FieldReader& packet)
{
    Affirmation = packet.ReadString();
    IsCorrect = packet.ReadByte();
}

void CtvTrivia::UpdateProperties(FieldReader& packet)
{
    constexpr int FlagCount = 2;
    Flags.clear();
    Affirmation = packet.ReadString();
    // Always two texts, with no count before them; the answer's byte follows directly.
    ReadTexts(packet, FlagCount, Flags);
    CorrectAnswer = packet.ReadByte();
}

void SwsMonster::UpdateProperties(FieldReader& packet)
{
    Id = packet.ReadByte();
    Alive = packet.ReadBool();
}

void SupTurn::UpdateProperties(FieldReader& packet)
{
    using enum SupTurnStep;
    // ReadStates appends, so without these lines each update would lengthen the lists. They are
    // emptied before the first read, and a refused step therefore leaves them empty.
    DoorStates.clear();
    PortalStates.clear();
    CoinValues.clear();
    CoinStates.clear();
    CoinsVisibility.clear();

    TurnNumber = packet.ReadByte();
    Layout = packet.ReadByte();
    LayoutRotation = packet.ReadByte();
    // The byte is a place in this array: 2 means SelectingTile, and 4 throws.
    Step = DeserializeCode(
        packet, std::array{Unknown, Anticipation, SelectingTile, CollectingCoins}, "Código de Split Up Step inválido", "step");
    // Remaining comes before total, the reverse of their order in the struct. Both are 16-bit
    // milliseconds, so neither can exceed 65,535 ms.
    StepRemainingTime = DeserializeShortTimeSpan(packet);
    StepTotalTime = DeserializeShortTimeSpan(packet);
    CoinValues = packet.ReadByteList();
    ReadStates(packet, CoinStates, SupCoinState::Hidden, "Split Up Coin State inválido", "curState");
    ReadStates(packet, DoorStates, SupDoorState::Open, "Split Up Door State inválido", "curState");
    ReadStates(packet, PortalStates, SupPortalState::Open, "Split Up Portal State inválido", "curState");
    ReadStates(packet, CoinsVisibility, SupCoinsVisibility::Hidden, "Split Up Coin Visibility inválido", "curCoinVisibility");
}

/// On the wire paper comes before rock.
void Symbol::UpdateProperties(FieldReader& packet)
{
    using enum SymbolType;
    // The array, not the enumeration, defines the bytes: 1 is paper, 2 is rock, 3 is scissors.
    Value = DeserializeCode(packet, std::array{Unknown, Paper, Rock, Scissors}, "Código de símbolo inválido", "symbol");
}

void JkpTurn::UpdateProperties(FieldReader& packet)
{
    using enum JkpTurnStep;
    TurnNumber = packet.ReadByte();
    // Unknown is -1 in the enumeration but 0 on the wire, so a plain cast wouldn't do.
    Step = DeserializeCode(packet, std::array{Unknown, Shuffle, Tag}, "Código de Joken Pega Step inválido", "step");
    StepRemainingTime = DeserializeShortTimeSpan(packet);
    StepTotalTime = DeserializeShortTimeSpan(packet);
}

void Flag::UpdateProperties(FieldReader& packet)
{
    Value = packet.ReadString();
}

void PindoCategories::UpdateProperties(FieldReader& packet)
{
    Values = packet.ReadStringList();
}

void PindoCategoriesRemainingAnswers::UpdateProperties(FieldReader& packet)
{
    // It has a component code of its own, so it can be updated without the categories whose order
    // it follows.
    Values = packet.ReadByteList();
}

void PindoLettersPool::UpdateProperties(FieldReader& packet)
{
    Pool = packet.ReadStringList();
}

} // namespace Kwex::Valdor::Ecs
