#include "backend/data/Content.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>
#include <openssl/sha.h>

namespace Kwex::Backend {

Content::Content(const std::filesystem::path& folder)
    : Settings(Reader::FromFile<Backend::Settings>(folder / "settings.json")),
      Economy(Reader::FromFile<Backend::Economy>(folder / "economy.json")),
      Playlist(Reader::FromFile<Backend::Playlist>(folder / "modes.json")),
      Matches(Reader::FromFile<MatchSettings>(folder / "matches.json")),
      People(Reader::FromFile<Backend::People>(folder / "people.json")),
      Pictures(Reader::FromFile<decltype(Pictures)>(folder / "pictures.json")),
      News(Reader::FromFile<decltype(News)>(folder / "news.json")),
      Pages(Reader::FromFile<decltype(Pages)>(folder / "pages.json")),
      Locales(Reader::FromFile<json::value>(folder / "locales.json")),
      Configuration(Reader::FromFile<json::value>(folder / "configuration.json")), Quiz(Quiz::Read(folder / "quiz"))
{
    for (const std::string_view language : ContentLanguages)
        Lexicons.emplace(language, folder / "words" / fmt::format("{}.json", language));
    Economy.Check();
    DefaultMode();
    Playlist.Check();
    if (People.Rivals.empty())
        throw Orbis::DataError("people.json: Rivals needs a name.");
    if (std::ssize(People.BotNames) < MostPlayers)
        throw Orbis::DataError(fmt::format("people.json: a full field needs {} BotNames.", MostPlayers));
    for (const Ability& ability : Economy.Abilities) {
        if (ability.Active && !Matches.LifeTimes.contains(ability.Name))
            throw Orbis::DataError(fmt::format("matches.json: LifeTimes needs an entry for {}.", ability.Name));
    }
}

const Mode& Content::ModeNamed(const std::string& name) const
{
    if (const Mode* const mode = FindBy(Playlist.Modes, &Mode::Name, name))
        return *mode;
    throw Orbis::NotFoundError(fmt::format("There is no mode \"{}\".", name));
}

const Mode& Content::DefaultMode() const
{
    if (const Mode* const mode = FindBy(Playlist.Modes, &Mode::Default, true))
        return *mode;
    throw Orbis::DataError("modes.json: one mode must be the Default.");
}

Guid IdOf(std::string_view kind, std::string_view name)
{
    const std::string text = fmt::format("{}/{}", kind, name);
    unsigned char digest[SHA256_DIGEST_LENGTH];
    SHA256(reinterpret_cast<const unsigned char*>(text.data()), text.size(), digest);
    Guid id;
    std::copy_n(digest, id.Bytes.size(), id.Bytes.begin());
    return id;
}

} // namespace Kwex::Backend
