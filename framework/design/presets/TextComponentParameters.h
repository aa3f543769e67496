#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/text/TextStyle.h"
#include "framework/Tamber.h"

namespace Orbis {
class Font;
class Material;
} // namespace Orbis

namespace Kwex::Tamber {

enum class FontStyleCaps { LowerCase, UpperCase, SmallCap };
void Describe(TypeBuilder<FontStyleCaps>& type);

/// How a text is set. It shrinks from `MaxSize` down to `MinSize` until it fits; all other lengths are shares of the size.
struct TextComponentParameters {
    static void Describe(TypeBuilder<TextComponentParameters>& type);

    static TextComponentParameters Of(const TextStyle& style, AssetRef<Font> font);
    /// Leaves what a preset says nothing about: alignment, wrapping, overflow, digits and markup.
    TextStyle AppliedTo(TextStyle style) const;

    /// Sizes and spacings move; all else stays.
    void BlendTowards(const TextComponentParameters& target, float share);
    std::string ExtraData() const;

    float MinSize = 0;
    float MaxSize = 24;
    float CharacterSpacing = 0;
    float WordSpacing = 0;
    float ParagraphSpacing = 0;
    float LineSpacing = 0;
    bool Underline = false;
    bool StrikeThrough = false;
    bool Bold = false;
    bool Italic = false;
    bool ForceStyleCaps = false;
    FontStyleCaps SelectedFontStyleCaps = FontStyleCaps::LowerCase;
    /// Without them the label keeps its own.
    AssetRef<Orbis::Material> Material;
    AssetRef<Font> FontAsset;

    float LineHeight = TextStyle{}.LineHeight;
    Colour OutlineColour = Colour::Black();
    float OutlineWidth = 0;
    Colour ShadowColour = Colour::Clear();
    float ShadowDown = 0;
    float ShadowSoftness = 0;
};

} // namespace Kwex::Tamber
