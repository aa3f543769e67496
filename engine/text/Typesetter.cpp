/*
 * Holds what texts share and tells them when to write their glyphs. `Drawing` is raised in the
 * effects phase, and again with false when the renderer prepares. A full atlas is emptied only in
 * that phase, before the event, so that the texts can refill it.
 */
#include "engine/text/Typesetter.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Texture.h"
#include "engine/host/Engine.h"
#include "engine/text/IconSet.h"
#include "engine/text/Typeface.h"

#include <fmt/format.h>

namespace Orbis {

Typesetter& Typesetter::Current()
{
    return Engine::Get<Typesetter>();
}

Typesetter::Typesetter() : NoFace(std::make_unique<Typeface>())
{
    Material::Globals().SetTexture("_Glyphs", Atlas.Picture());
    BeforeDrawing = Engine::Get<Renderer>().Preparing.Subscribe([this] { Drawing(false); });
}

// Defined here because `IconSet` is only declared in the header, and its pointer needs the whole
// type to delete it.
Typesetter::~Typesetter() = default;

const Typeface* Typesetter::OpenFace(const std::string& key)
{
    // The null entry goes in before the file is opened, so a broken font is neither tried nor
    // reported twice.
    const auto [face, isNew] = Faces.try_emplace(key);
    if (isNew) {
        try {
            face->second = std::make_unique<Typeface>(Assets::Current().Open(key).Path());
        } catch (const Error& error) {
            Console::Error(fmt::format("The font {} is left out: {}", key, error.what()));
        }
    }
    return face->second.get();
}

const Typeface& Typesetter::PlainFace()
{
    const Typeface* face = DeviceFaces.Find(U'a');
    return face ? *face : *NoFace;
}

const IconSet& Typesetter::Icons()
{
    if (!KnownIcons) {
        std::string lines;
        Guard([&] { lines = Assets::Current().Open("icons/paths.txt").Bytes(); });
        // Made even when reading failed, so that the file isn't read again at each call.
        KnownIcons = std::make_unique<IconSet>(std::move(lines));
    }
    return *KnownIcons;
}

void Typesetter::Run(FramePhase phase)
{
    if (phase != FramePhase::Effects)
        return;
    const bool isEmptied = Atlas.IsFull();
    if (isEmptied) {
        Atlas.MakeRoom();
        // Vertices already written still point to places in the old atlas.
        CanvasSystem::Current().MarkAllVertices();
    }
    Drawing(isEmptied);
}

} // namespace Orbis
