#pragma once
#include "engine/base/Authored.h"
#include "engine/graphics/Sprite.h"

namespace Orbis {

/// The picture of a toy. It has its size at once, but is clear until it is first drawn: without a display it costs nothing.
///
/// Sprites of these have the key "toys/<name>": a motif of `toys/pictures` (see Studio), or else a mesh or a look of
/// the fellow. "toys/coin@512" is that many pixels high. "toys/coin+shadow" lies on a soft shadow, which reaches beyond the
/// sprite's size.
class ToyTexture final : public Texture {
public:
    static constexpr std::string_view KeyStart = "toys/";

    /// On any thread. Throws UnknownAssetError.
    static Ref<Sprite> MakeSprite(const std::string& key);

    ToyTexture(std::string key, Authored motif, Vector2Int toySize, int shadowMargin);

    /// Until its picture has come, a clear one takes its place: there is nothing yet that the device should hold.
    void Bind() override;

    void Show(Picture picture);

    const std::string Key;
    const Authored Motif;
    const Vector2Int ToySize; // without the shadow
    const bool HasShadow;

private:
    bool IsOrdered = false;
    bool IsShown = false;
};

} // namespace Orbis
