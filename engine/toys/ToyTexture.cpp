/*
 * Makes sprites whose textures know their size at once but get their pixels later. MakeSprite
 * takes the key apart, finds the motif and works out size and margin. The first Bind orders the
 * picture from ToyPictures, which hands it over through Show; until then the shared clear texture
 * is bound instead.
 */
#include "engine/toys/ToyTexture.h"

#include "engine/assets/AssetFile.h"
#include "engine/base/Text.h"
#include "engine/host/Engine.h"
#include "engine/toys/SoftShadow.h"
#include "engine/toys/ToyBox.h"
#include "engine/toys/ToyPictures.h"

#include <fmt/format.h>

namespace Orbis {

namespace {

// A motif goes before a look of the same name, and a look before a mesh. For those two a motif
// with a single entry is made up, such as {"Mesh": "coin"}, and the studio's defaults do the rest.
std::optional<Authored> FindMotif(std::string_view name, const std::string& key)
{
    const auto plain = [&](std::string_view word) { return Authored::Parse(fmt::format(R"({{"{}": "{}"}})", word, name), key); };
    const auto recipes = ToyRecipes::Current();
    if (const auto motif = recipes->Motifs.find(name); motif != recipes->Motifs.end())
        return motif->second;
    if (recipes->Fellow["Looks"].Has(name))
        return plain("Look");
    if (recipes->Meshes.Has(name))
        return plain("Mesh");
    return std::nullopt;
}

} // namespace

Ref<Sprite> ToyTexture::MakeSprite(const std::string& key)
{
    constexpr std::string_view shadowMark = "+shadow";
    constexpr int highest = 2048;
    const bool hasShadow = key.ends_with(shadowMark);
    const std::string_view named = std::string_view(key).substr(0, key.size() - (hasShadow ? shadowMark.size() : 0));
    const std::vector<std::string_view> words = Split(named.substr(KeyStart.size()), '@');
    // 0 stands for the motif's own height. What isn't a number becomes -1 and is refused below.
    // "toys/coin@512+shadow" arrives here as "coin" and "512".
    const int height = words.size() > 1 ? ParseNumber<int>(words[1]).value_or(-1) : 0;
    const std::optional<Authored> motif = FindMotif(words[0], key);
    if (!motif || words.size() > 2 || height < 0 || height > highest)
        throw UnknownAssetError(
            fmt::format("{}: expected a motif of {}, a mesh or a look, then perhaps @HEIGHT up to {} and +shadow", key,
                ToyRecipes::MotifsFolder, highest));

    const Vector2Int size = Studio::SizeOf(*motif, height);
    const int margin = hasShadow ? SoftShadowMargin(size.y) : 0;
    const auto sprite = MakeRef<Sprite>(MakeRef<ToyTexture>(key, *motif, size, margin));
    // A margin of 20 gives -20 on all four sides, so the shadow lies outside the sprite's own
    // size.
    sprite->Padding = Vector4(float(-margin));
    return sprite;
}

ToyTexture::ToyTexture(std::string key, Authored motif, Vector2Int toySize, int shadowMargin)
    : Texture(1, 1, TextureFormat::Rgba8, {.HasMipMaps = true}), Key(std::move(key)), Motif(std::move(motif)), ToySize(toySize),
      HasShadow(shadowMargin > 0)
{
    SetSize(toySize.x + 2 * shadowMargin, toySize.y + 2 * shadowMargin); // the pixels come with the picture
}

void ToyTexture::Bind()
{
    // The flag changes before the call, so drawing it over many frames orders it once.
    if (!std::exchange(IsOrdered, true))
        Engine::Get<ToyPictures>().Order(*this);
    if (IsShown)
        Texture::Bind();
    else
        Engine::Get<ToyPictures>().Clear.Bind();
}

void ToyTexture::Show(Picture picture)
{
    if (!std::exchange(IsShown, true)) {
        // The constructor announced the full size over a texture made as 1 by 1. This goes back to
        // the size it was made with before Resize; later pictures are only written.
        SetSize(1, 1);
        Resize(picture.Width(), picture.Height());
    }
    Write(std::move(picture));
}

} // namespace Orbis
