#pragma once
#include "engine/base/Colour.h"

namespace Orbis {

class GlyphAtlas;
class MeshWriter;
class TextBlock;

/// Adds the quads of an arranged text. The colour's opacity holds for outline, shadow and tinted words too.
void WriteLabelMesh(const TextBlock& block, Colour colour, GlyphAtlas& atlas, MeshWriter& mesh);

} // namespace Orbis
