#pragma once
#include "backend/match/Decks.h"
#include "backend/match/rules/RaceRules.h"

namespace Kwex::Backend {

/// A race with questions on its way. They are dealt when it opens, and each is an entity of the welcome.
class PuzzleRules : public RaceRules {
public:
    using RaceRules::RaceRules;

    void Open() final;
    void WriteLasting(EntityWriter& out, const RoundPlayer& receiver) const final;

protected:
    using WriteFields = std::function<void(FieldWriter&)>;

    /// Calls `AddStation` for each question, in course order.
    virtual void SetOut(const Course& course) = 0;
    void AddStation(ComponentCode code, WriteFields write) { Stations.push_back({Round.NewEntity(), code, std::move(write)}); }

    /// One of the entries that `belongs` to the deck of that name, which each language has for itself.
    template <class Entries, class Belongs, class Fits>
    const auto& Deal(const std::string& deck, const Entries& entries, Belongs belongs, Fits fits)
    {
        std::vector<int> cards;
        for (int card = 0; const auto& entry : entries) {
            if (belongs(entry))
                cards.push_back(card);
            ++card;
        }
        const auto at = [&](int card) -> const auto& { return *std::next(entries.begin(), card); };
        return at(DecksInUse().Deal(Language + "/" + deck, cards, Round.Dice, [&](int card) { return fits(at(card)); }));
    }

    /// The same from the deck of a grade; in the tutorial's match all is easy.
    template <class Entry, class Fits>
    const Entry& DealOfGrade(const std::string& kind, const std::vector<Entry>& entries, int grade, Fits fits)
    {
        grade = Round.Setup.Mode.Tutorial ? 1 : grade;
        return Deal(
            kind + "/" + std::to_string(grade), entries, [grade](const Entry& entry) { return entry.Grade == grade; }, fits);
    }

    const Backend::Quiz& Quiz = Round.Setup.Content.Quiz;
    const std::string Language = ContentLanguageFor(Round.Setup.Language);

private:
    struct Station {
        EntityId Entity;
        ComponentCode Code;
        WriteFields Write;
    };

    Decks& DecksInUse();

    Decks OwnDecks;
    std::vector<Station> Stations;
};

} // namespace Kwex::Backend
