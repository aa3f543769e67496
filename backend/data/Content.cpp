#include "backend/data/Content.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>
#include <openssl/sha.h>

namespace Kwex::Backend {

Content::Content(const std::filesystem::path& folder)
    : Settings(Reader::FromFile<Backend::Settings>(folder / "settings.json")),
      Economy(Reader::FromFile<Backend::Economy>(folder / "economy.json")),
      Playlist(Reader::FromFile<Backend::Playlist>(folder / "modes.json")),
      People(Reader::FromFile<Backend::People>(folder / "people.json")),
      Gallery(Reader::FromFile<Backend::Gallery>(folder / "pictures.json")),
      News(Reader::FromFile<decltype(News)>(folder / "news.json")),
      Pages(Reader::FromFile<decltype(Pages)>(folder / "pages.json")),
      Locales(Reader::FromFile<json::value>(folder / "locales.json")),
      Configuration(Reader::FromFile<json::value>(folder / "configuration.json"))
{
    Economy.Check();
    DefaultMode();
    for (const Mode& mode : Playlist.Modes) {
        if (mode.Rounds.empty() || mode.Rounds.size() > Playlist.Medals.size())
            throw Orbis::DataError(fmt::format("modes.json: {} needs rounds, and Medals an entry for each.", mode.Name));
    }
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
