#pragma once
#include "backend/data/Described.h"
#include "backend/match/Dice.h"

#include <functional>

namespace Kwex::Backend {

/// Shuffled decks of the rounds' content, so that nothing returns before all else of its kind was dealt.
class Decks {
public:
    /// With a file they outlast a restart. One that is damaged only costs a new shuffle.
    explicit Decks(std::filesystem::path file = {});

    /// The topmost card that fits, of the deck of that name, which holds these cards when it is full. Where none that is left
    /// fits, the dealt ones are shuffled in below. Throws if none fits at all.
    int Deal(const std::string& name, std::vector<int> cards, Dice& dice, const std::function<bool(int)>& fits);

    void Save() const;

private:
    std::filesystem::path File;
    std::map<std::string, std::vector<int>> Left;
};

} // namespace Kwex::Backend
