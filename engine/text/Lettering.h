#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/text/Font.h"
#include "engine/text/TextBlock.h"

namespace Orbis {

class Material;

/// What labels on a canvas and in the world have in common. Files name a text of the theme, and then what differs from it
/// by the members of TextStyle: `{"Text": "Shop", "Style": "title", "Alignment": "Centre"}`.
/// Writes are cheap: the text is shaped when it is next measured or drawn.
class Lettering : private TextStyle {
public:
    static void Describe(TypeBuilder<Lettering>& type);
    virtual ~Lettering() = default;

    /// With its markup.
    const std::string& Text() const { return Marked; }
    void SetText(std::string_view text);

    virtual Colour GetColour() const = 0;
    virtual void SetColour(Colour colour) = 0;
    void SetAlpha(float alpha) { SetColour(GetColour().WithAlpha(alpha)); }

    Ref<Font> GetFont() const { return OwnFont.Get(); }
    void SetFont(const AssetRef<Font>& font);
    /// Null is the canvases' common material.
    virtual void SetMaterial(Ref<Material> material) = 0;

    /// Takes font, size, line height, colour, outline and shadow from a text of the theme. Throws NotFoundError.
    void SetThemeStyle(std::string_view name);

    const TextStyle& Style() const { return *this; }
    void SetStyle(const TextStyle& style);

    /// One member of the style: `label.Set(&TextStyle::Bold, true)`.
    template <class T>
    void Set(T TextStyle::* member, const std::type_identity_t<T>& value)
    {
        TextStyle style = Style();
        style.*member = value;
        SetStyle(style);
    }
    void SetAlignment(TextAlignment alignment) { Set(&TextStyle::Alignment, alignment); }
    void SetAlignment(HorizontalAlignment alignment) { SetAlignment(Combine(VerticalOf(Alignment), alignment)); }
    void SetAlignment(VerticalAlignment alignment) { SetAlignment(Combine(alignment, HorizontalOf(Alignment))); }
    void SetOutlineColour(Colour colour) { Set(&TextStyle::OutlineColour, colour); }

    /// Shapes and arranges at once what is not up to date, for whoever reads sizes, lines or places before the frame's end.
    const TextBlock& UpdateNow();

protected:
    /// In the label's own units.
    virtual Rect TextArea() const = 0;
    virtual void OnLetteringChanged() = 0;

    void MarkLettering();
    TextBlock& Shaped();

    /// Some texts of the theme take their colour from what they stand on, until somebody gives them another.
    void FollowGround(std::string_view ground);
    bool FollowsGround() const { return GroundColour && GroundColour->WithAlpha(1) == GetColour().WithAlpha(1); }

private:
    friend class TypeBuilder<Lettering>;

    void ReadStyle(const Authored& whole);

    std::string Marked;
    AssetRef<Font> OwnFont{std::string("fonts/label.json")};
    std::optional<Colour> GroundColour;

    Ref<Font> UsedFont;
    TextBlock Block;
    bool IsShaped = false;
    std::optional<Rect> ArrangedIn;
};

} // namespace Orbis
