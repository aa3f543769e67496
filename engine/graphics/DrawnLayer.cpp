/*
 * Keeps vertices and indices in memory and brings them to the graphics device in `Bind`. Edits
 * only widen one range of changed vertices or set a flag, so many edits between two draws cost one
 * upload. The device objects are made at the first `Bind`.
 */
#include "engine/graphics/DrawnLayer.h"

#include "engine/graphics/Gl.h"
#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"

#include <algorithm>

namespace Orbis {

DrawnLayer::~DrawnLayer()
{
    // The renderer must not keep a pointer to a layer that is gone.
    SetShown(false);
}

void DrawnLayer::SetShown(bool isShown)
{
    if (isShown && !ShownBy)
        Engine::Get<Renderer>().Add(*this);
    else if (!isShown && ShownBy)
        ShownBy->Remove(*this);
}

void DrawnLayer::SetVertices(std::span<const LayerVertex> vertices)
{
    VertexData.assign(vertices.begin(), vertices.end());
    EditVertices(0, vertices.size());
}

void DrawnLayer::ResizeVertices(std::size_t count)
{
    const std::size_t kept = std::min(count, VertexData.size());
    VertexData.resize(count);
    // Only added vertices count as changed: growing from 8 to 12 marks 8 to 11, shrinking marks
    // none.
    EditVertices(kept, count - kept);
}

std::span<LayerVertex> DrawnLayer::EditVertices(std::size_t first, std::size_t count)
{
    if (first + count > VertexData.size())
        throw ArgumentError("These vertices lie beyond the layer's end: resize it first");
    if (count > 0) {
        // An empty range must not take part in the minimum, or its 0 would pull the start down.
        // Changes at 8 to 11 and 20 to 23 merge into 8 to 23.
        FirstChanged = FirstChanged < EndOfChanged ? std::min(FirstChanged, first) : first;
        EndOfChanged = std::max(EndOfChanged, first + count);
    }
    return std::span(VertexData).subspan(first, count);
}

void DrawnLayer::SetIndices(std::span<const std::uint32_t> indices)
{
    IndexData.assign(indices.begin(), indices.end());
    IndicesChanged = true;
    HasQuadIndices = false;
}

void DrawnLayer::SetQuadIndices(std::size_t quadCount)
{
    // Indices from `SetIndices` can't be continued as quads, so they go first. Quad indices only
    // grow, and a run's `IndexCount` limits what is drawn; the second quad adds 4, 5, 6, 6, 7, 4.
    if (!HasQuadIndices)
        IndexData.clear();
    HasQuadIndices = true;
    for (auto quad = std::uint32_t(IndexData.size() / 6); quad < quadCount; quad++) {
        for (const std::uint32_t corner : {0, 1, 2, 2, 3, 0})
            IndexData.push_back(quad * 4 + corner);
        IndicesChanged = true;
    }
}

void DrawnLayer::CreateOnDevice()
{
    constexpr std::size_t stride = sizeof(LayerVertex);
    glBindVertexArray(Array.Create());
    glBindBuffer(GL_ARRAY_BUFFER, VertexBuffer.Create());
    IndexBuffer.Create();
    SetAttribute(AtPosition, 3, GL_FLOAT, stride, offsetof(LayerVertex, Position));
    SetAttribute(AtNormal, 3, GL_FLOAT, stride, offsetof(LayerVertex, Normal));
    SetAttribute(AtColour, 4, GL_UNSIGNED_BYTE, stride, offsetof(LayerVertex, Colour));
    for (GLuint set = 0; set < 4; set++)
        SetAttribute(AtUv + set, 4, GL_FLOAT, stride, offsetof(LayerVertex, Uv) + set * sizeof(Vector4));
    SetAttribute(AtTangent, 4, GL_FLOAT, stride, offsetof(LayerVertex, Tangent));
    SetAttribute(AtPaint, 2, GL_FLOAT, stride, offsetof(LayerVertex, Opacity));
    // New buffers are empty, so this and the flag below make `Bind` fill them.
    SentVertexCount = 0;
    IndicesChanged = true;
}

void DrawnLayer::Bind()
{
    if (Array)
        glBindVertexArray(*Array);
    else
        CreateOnDevice();

    // The layer may have shrunk since the edit, so the range is cut to what exists.
    const std::size_t end = std::min(EndOfChanged, VertexData.size());
    const std::size_t changed = end > FirstChanged ? end - FirstChanged : 0;
    // A fresh buffer doesn't wait for the frame that still reads the old one, so large changes take that way too.
    if (VertexData.size() > SentVertexCount || changed * 2 > VertexData.size()) {
        FillBuffer(GL_ARRAY_BUFFER, *VertexBuffer, Vertices(), GL_DYNAMIC_DRAW);
        SentVertexCount = VertexData.size();
    } else if (changed > 0) {
        glBindBuffer(GL_ARRAY_BUFFER, *VertexBuffer);
        glBufferSubData(GL_ARRAY_BUFFER, GLintptr(FirstChanged * sizeof(LayerVertex)), GLsizeiptr(changed * sizeof(LayerVertex)),
            &VertexData[FirstChanged]);
    }
    // The vertex array remembers its index buffer, so it has to be bound before this.
    if (IndicesChanged)
        FillBuffer(GL_ELEMENT_ARRAY_BUFFER, *IndexBuffer, Indices(), GL_DYNAMIC_DRAW);
    FirstChanged = 0;
    EndOfChanged = 0;
    IndicesChanged = false;
}

} // namespace Orbis
