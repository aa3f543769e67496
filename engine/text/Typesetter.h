#pragma once
#include "engine/host/System.h"
#include "engine/objects/Event.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/Shaper.h"
#include "engine/text/SystemFaces.h"

namespace Orbis {

class IconSet;

/// What all texts share: the opened faces, the icons, the shaper and the atlas.
class Typesetter final : public System {
public:
    static Typesetter& Current();

    Typesetter();
    ~Typesetter() override;

    /// The face in the file with this key, for as long as the engine runs. Null, and reported once, where it is broken.
    const Typeface* OpenFace(const std::string& key);
    /// The device's, for when no file of a font is sound.
    const Typeface& PlainFace();

    /// Empty, and reported once, where their file is missing.
    const IconSet& Icons();

    void Run(FramePhase phase) override;

    Orbis::Shaper Shaper;
    GlyphAtlas Atlas;
    SystemFaces DeviceFaces;

    /// Before a picture, when all has moved: whether the atlas was emptied, so that every text must be written again.
    Event<bool> Drawing;

private:
    std::map<std::string, std::unique_ptr<Typeface>> Faces;
    std::unique_ptr<Typeface> NoFace;
    std::unique_ptr<IconSet> KnownIcons;
    Subscription BeforeDrawing;
};

} // namespace Orbis
