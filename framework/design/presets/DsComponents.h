#pragma once
#include "framework/design/presets/ColorComponentParameters.h"
#include "framework/design/presets/ImageComponentParameters.h"
#include "framework/design/presets/SolidComponentParameters.h"
#include "framework/design/presets/TextComponentParameters.h"

// What elements, layouts and animations hold of a preset: its id, and a copy of its parameters. These records are plain
// values, so no blend can write into what another one shows. Files write the id alone, or the members.
namespace Kwex::Tamber {

template <class Record, class Parameters>
class DsComponentBase {
public:
    int SelectedIndex = 0;
    std::string SelectedId;
    /// As last fetched. A record without an id keeps what was put here.
    mutable std::optional<Parameters> ComponentParameters;
    /// Set by a blend, for good: nothing is fetched any more.
    bool FreezeComponentUpdateByPreset = false;

    static Record OfPreset(std::string id);
    static Record OfParameters(Parameters parameters);

    /// It names nothing and holds nothing.
    bool IsUnset() const { return SelectedId.empty() && !ComponentParameters; }
    /// A copy that fetches anew when it is first used.
    Record Instance() const;

    /// Fetches once after a load, and again whenever the id is another.
    void UpdateComponentConfig() const;
    /// Whether the id is another than when this was last asked.
    bool ShouldUpdateConfig() const;
    /// An unknown name changes nothing.
    void SetIdByPresetName(std::string_view presetName);
    /// Up to date; the defaults where it holds none.
    const Parameters& GetParameters() const;

    /// Moves the parameters from where they are towards the target's, which they become from 1 on, and freezes them.
    /// An absent target is a logged error; one that is unset changes nothing. Images don't blend.
    void BlendComponent(const std::optional<Record>& toComponentToBlend, float percentage, bool updateFromConfig = true,
        bool updateToConfig = true);

protected:
    static void DescribeMembers(TypeBuilder<Record>& type);

private:
    mutable std::string LastSelectedId;
};

/// Files may also write any colour, as "#FF8800" or "night 0.4".
class DsColorComponent : public DsComponentBase<DsColorComponent, ColorComponentParameters> {
public:
    static void Describe(TypeBuilder<DsColorComponent>& type);
    static DsColorComponent OfColour(Colour colour) { return OfParameters({.Color1 = colour}); }
    /// The preset of that id, or else the colour that the text spells.
    static DsColorComponent Named(const std::string& name);

    /// From -1, black, to 1, white. Never blended.
    float Brightness = 0;

    Colour GetColor() const { return GetNormalizedColor(GetParameters().Color1); }
    Colour GetNormalizedColor(Colour color) const { return ColorComponentParameters::GetNormalizedColor(color, Brightness); }
    /// White for an orientation that there isn't.
    CornerColours GetCorners() const;
    Colour GetTopLeftColor() const { return GetCorners().TopLeft; }
    Colour GetTopRightColor() const { return GetCorners().TopRight; }
    Colour GetBottomLeftColor() const { return GetCorners().BottomLeft; }
    Colour GetBottomRightColor() const { return GetCorners().BottomRight; }
};

class DsSolidComponent : public DsComponentBase<DsSolidComponent, SolidComponentParameters> {
public:
    static void Describe(TypeBuilder<DsSolidComponent>& type);

    const SolidComponentParameters& GetSolidComponentParameters() const { return GetParameters(); }
};

class DsTextComponent : public DsComponentBase<DsTextComponent, TextComponentParameters> {
public:
    static void Describe(TypeBuilder<DsTextComponent>& type);
};

/// Files may also write the key of a sprite, as "toys/coin".
class DsImageComponent : public DsComponentBase<DsImageComponent, ImageComponentParameters> {
public:
    static void Describe(TypeBuilder<DsImageComponent>& type);
    static DsImageComponent OfSprite(AssetRef<Orbis::Sprite> sprite);

    AssetRef<Orbis::Sprite> Sprite;
    /// Its element keeps the sprite that it has.
    bool Empty = false;

    /// Marked so, or naming neither a preset nor a sprite.
    bool IsEmpty() const { return Empty || (IsUnset() && Sprite.IsEmpty()); }
    /// The preset's, or else its own.
    Ref<Orbis::Sprite> GetSprite() const;
    Vector4 GetMargin() const { return GetParameters().Margin; }
    const std::string& GetSpriteGuid() const { return GetParameters().SpriteGuid; }
};

extern template class DsComponentBase<DsColorComponent, ColorComponentParameters>;
extern template class DsComponentBase<DsSolidComponent, SolidComponentParameters>;
extern template class DsComponentBase<DsTextComponent, TextComponentParameters>;
extern template class DsComponentBase<DsImageComponent, ImageComponentParameters>;

} // namespace Kwex::Tamber
