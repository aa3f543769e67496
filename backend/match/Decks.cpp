#include "backend/match/Decks.h"

#include "engine/base/Console.h"
#include "engine/base/Errors.h"
#include "engine/base/Files.h"

namespace Kwex::Backend {

Decks::Decks(std::filesystem::path file) : File(std::move(file))
{
    try {
        if (std::filesystem::exists(File))
            Left = Reader::FromFile<decltype(Left)>(File);
    } catch (const Orbis::Error&) {
        Left.clear();
    }
}

int Decks::Deal(const std::string& name, std::vector<int> cards, Dice& dice, const std::function<bool(int)>& fits)
{
    std::vector<int>& deck = Left[name];
    std::erase_if(deck, [&](int card) { return !Contains(cards, card); }); // the content may have changed since it was saved
    if (std::ranges::none_of(deck, fits)) {
        std::erase_if(cards, [&](int card) { return Contains(deck, card); });
        dice.Shuffle(cards);
        deck.insert(deck.end(), cards.begin(), cards.end());
    }
    const auto found = std::ranges::find_if(deck, fits);
    if (found == deck.end())
        throw Orbis::DataError("The deck " + name + " has too few cards for a round.");
    const int card = *found;
    deck.erase(found);
    return card;
}

void Decks::Save() const
{
    if (!File.empty())
        Orbis::Guard(
            [this] { Orbis::WriteFileWhole(File, json::serialize(ToJson(Left))); }); // a round is worth more than its shuffle
}

} // namespace Kwex::Backend
