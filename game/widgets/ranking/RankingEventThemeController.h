#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

namespace Orbis {
class Graphic;
class Image;
class Particles;
} // namespace Orbis

namespace Kwex::Tamber {
class DsImageSolid;
}

namespace Kwex::Valdor {

struct RankingEventTheme;

/// Paints the frame of the ranking event's entry or end modal in a theme. What a frame lacks is left out of its file.
class RankingEventThemeController final : public Component {
public:
    static void Describe(TypeBuilder<RankingEventThemeController>& type);

    void Init(const RankingEventTheme& theme);

private:
    void ApplyBackdrop(const RankingEventTheme& theme) const;
    void ApplyColours(const RankingEventTheme& theme) const;
    void ApplyPictures(const RankingEventTheme& theme) const;

    bool IsEntryModal = false;
    ObjectRef<DsImageSolid> Header;
    ObjectRef<DsImageSolid> Background;
    ObjectRef<Graphic> HaloRays;
    ObjectRef<Graphic> CloudGradient;
    std::vector<ObjectRef<Graphic>> Clouds;
    std::vector<ObjectRef<Graphic>> EntryGlows;
    std::vector<ObjectRef<Graphic>> EndGlows;
    std::vector<ObjectRef<Image>> PositionPrizes; // none, or for the places 1, 2, 3 and all others
    ObjectRef<Image> EventSymbol;
    ObjectRef<Particles> PfxSparks;
    ObjectRef<Particles> PfxCurrency;
    ObjectRef<Image> Backdrop;
    std::vector<ObjectRef<SceneObject>> ReplacedByBackdrop;
};

} // namespace Kwex::Valdor
