/*
 * Turns a list of objects and layers into device calls. Survey makes a Candidate of each object,
 * Choose appends those that a pass needs to `Chosen` as a run, and SendInstances uploads all runs
 * at once, so an index into `Chosen` is also one into the instance buffer. Choosing must therefore
 * end before sending, and sending before drawing. Solid things are drawn in groups of one kind,
 * transparent ones singly in sorted order. Passes leave device state changed, and Begin sets back
 * what the next picture relies on.
 */
#include "engine/graphics/Painter.h"

#include "engine/graphics/Gl.h"
#include "engine/graphics/Shader.h"

#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>

#include <algorithm>
#include <array>
#include <numeric>
#include <tuple>

namespace Orbis {

/// The shaders' block `Frame`.
struct Painter::FrameBlock {
    Matrix ViewProjection{1};
    Matrix Shadow{0}; // all zero leads to the map's empty corner
    Matrix ClipToWorld{1};
    Vector4 LightDirection{0}; // w: the size of a shadow's texel
    Vector4 Sun{0};
    Vector4 FromAbove{0};
    Vector4 FromBelow{0};
    Vector4 Zenith{0};
    Vector4 Horizon{0};
    Vector4 Fog{0};
    Vector4 CameraPosition{0, 0, 0, 1};
    Vector4 CameraRight{1, 0, 0, 0};
    Vector4 CameraUp{0, 1, 0, 0};
};

namespace {

/// A driver that draws in software begins only when it is told to, or has all. So it draws while the rest is prepared.
constexpr int TrianglesToBeginWith = 30'000;

/// As a reach. What is left out stays a candidate, so that the order of the last frame still serves.
constexpr float NeverInSight = -std::numeric_limits<float>::max();

/// The six sides of what a camera sees.
class Frustum {
public:
    explicit Frustum(const Matrix& viewProjection)
    {
        // A place is inside if -w <= x <= w, and likewise for y and z. Each row times the place
        // gives one of these, so the left side becomes rows[3] + rows[0] and the right side
        // rows[3] - rows[0], both with a product of at least 0.
        const Matrix rows = glm::transpose(viewProjection);
        for (int side = 0; side < 6; side++) {
            const Vector4 plane = side % 2 ? rows[3] - rows[side / 2] : rows[3] + rows[side / 2];
            Planes[std::size_t(side)] = plane / glm::length(Vector3(plane));
        }
    }

    bool Touches(const Vector4& middle, float radius) const
    {
        // Errs towards drawing: a sphere beyond a corner may be outside no single plane. With
        // NeverInSight the bound is the largest float, and usual distances all fall below it.
        return std::ranges::none_of(Planes, [&](const Vector4& plane) { return glm::dot(plane, middle) < -radius; });
    }

private:
    std::array<Vector4, 6> Planes;
};

void SetBlending(Blending blending)
{
    if (blending == Blending::None)
        return glDisable(GL_BLEND);
    glEnable(GL_BLEND);
    // Alpha has factors of its own: the colours' would thin it, and pictures read back would have holes.
    if (blending == Blending::Add)
        glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE, GL_ZERO, GL_ONE);
    else
        glBlendFuncSeparate(
            blending == Blending::Alpha ? GL_SRC_ALPHA : GL_ONE, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

/// The stencil counts the shapes that are open at a pixel.
void SetMask(MaskStep step, int depth)
{
    // From depth 0, Open raises the pixels it covers from 0 to 1, Draw at depth 1 shows where the
    // count is 1, and Close, given 0 again, compares with 1 and lowers it to 0.
    const bool shows = step == MaskStep::Draw;
    glColorMask(shows, shows, shows, shows);
    if (shows && depth == 0)
        return glDisable(GL_STENCIL_TEST);
    glEnable(GL_STENCIL_TEST);
    glStencilFunc(GL_EQUAL, step == MaskStep::Close ? depth + 1 : depth, 0xFF);
    glStencilOp(GL_KEEP, GL_KEEP, shows ? GL_KEEP : step == MaskStep::Open ? GL_INCR : GL_DECR);
}

void SetClearColour(Colour colour)
{
    glClearColor(colour.R * colour.A, colour.G * colour.A, colour.B * colour.A, colour.A);
}

/// Layers have no instances: their place stands in the attributes' constant values.
void SetPlace(const Matrix& world)
{
    const Matrix rows = glm::transpose(world);
    for (int row = 0; row < 3; row++)
        glVertexAttrib4fv(AtRow + GLuint(row), &rows[row].x);
}

} // namespace

Painter::Painter()
{
    Quad.ResizeVertices(4);
    Quad.SetQuadIndices(1);
    const Vector2 corners[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    for (std::size_t index = 0; index < 4; index++) {
        LayerVertex& vertex = Quad.EditVertices(index, 1)[0];
        vertex.Position = {corners[index], 0};
        vertex.Uv[0] = {corners[index], 0, 0};
    }
}

Painter::~Painter() = default;

void Painter::Begin()
{
    if (!BlockBuffer) {
        BlockBuffer.Create();
        InstanceBuffer.Create();
        NoVertices.Create();
    }
    // Passes leave the depth test, culling or depth writes off. glClear obeys the depth mask, so
    // without the last line Draw couldn't clear the depth of the picture before.
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glDepthFunc(GL_LEQUAL);
    glDepthMask(GL_TRUE);
}

void Painter::Send(const FrameBlock& block)
{
    // This binds the general target too, which glBufferData fills. Draws given earlier keep the
    // block they were given with.
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, *BlockBuffer);
    glBufferData(GL_UNIFORM_BUFFER, sizeof block, &block, GL_STREAM_DRAW);
}

/// Leaves the objects in `Candidates`, those of one kind together. Mostly the last frame's order still does that.
void Painter::Survey(const DrawList& list, const Sight& sight)
{
    // `Order` is a permutation of the list's indices. For another list of the same length it is
    // still valid, merely a poorer guess.
    if (Order.size() != list.Objects.size()) {
        Order.resize(list.Objects.size());
        std::iota(Order.begin(), Order.end(), 0);
    }
    Candidates.clear();
    const Material* lastLook = nullptr;
    float opacity = 1;
    for (const std::size_t index : Order) {
        const DrawnObject& object = list.Objects[index];
        const Vector3 x = object.World[0];
        const Vector3 y = object.World[1];
        const Vector3 z = object.World[2];
        // The longest axis, so that the sphere also encloses a mesh stretched unevenly along its
        // axes.
        const float scale = std::sqrt(std::max({glm::dot(x, x), glm::dot(y, y), glm::dot(z, z)}));
        // A scale of -1 along one axis makes this product negative; DrawInstances must then swap
        // the winding, or culling would take the outer faces.
        const bool isMirrored = glm::dot(x, glm::cross(y, z)) < 0;
        if (std::exchange(lastLook, object.Look) != object.Look)
            opacity = object.Look->Opacity();
        MeshShape* shape = &object.Mesh->Shape(object.Detail);
        const float reach = shape->Radius * scale;
        const bool isLeftOut = opacity <= 0 || glm::distance(sight.Eye, Vector3(object.World[3])) - reach > sight.Range;
        // The width of a pixel at the sphere's nearest point, not at its middle. With the eye
        // inside the sphere it can be negative; VersionFor still gives a version.
        const float pixel = glm::dot(sight.ToPixel, object.World[3]) - glm::length(Vector3(sight.ToPixel)) * reach;
        // Higher detail tolerates less, and dividing by the scale leads to the mesh's units: 0.6
        // pixels, detail 1.5 and scale 2 give 0.2. Where a pixel is 0.05 wide, a version may then
        // stray 0.01.
        const float errorPerPixel = UnseenError / (object.Detail * scale);
        // Fading overrides the shader's queue, and at half opacity or less the shadow goes. What
        // is left out is pushed too, because `Order` is rebuilt from `Candidates` and must keep
        // every index.
        Candidates.push_back({&object, shape, shape->VersionFor(pixel * errorPerPixel), object.Look, errorPerPixel,
            isLeftOut ? NeverInSight : reach, opacity < 1 ? DrawQueue::Transparent : object.Look->Shader().Queue(), isMirrored,
            object.CastsShadow && opacity > 0.5f});
    }
    if (std::ranges::is_sorted(Candidates, {}, &Candidate::Kind))
        return;
    std::ranges::sort(Candidates, {}, &Candidate::Kind);
    std::ranges::transform(
        Candidates, Order.begin(), [&](const Candidate& one) { return std::size_t(one.Object - list.Objects.data()); });
}

/// Adds the wanted objects that are in sight to `Chosen`.
template <class Wanted>
Painter::Choice Painter::Choose(const Matrix& viewProjection, Wanted wanted)
{
    const Frustum sight(viewProjection);
    // Runs keep the candidates' order, so things of one kind stay neighbours, as FormGroups needs.
    const std::size_t first = Chosen.size();
    for (const Candidate& candidate : Candidates)
        if (wanted(candidate) && sight.Touches(candidate.Object->World[3], candidate.Reach))
            Chosen.push_back(candidate);
    return {first, Chosen.size()};
}

Painter::Choice Painter::ChooseCasters(const Matrix& sunView, float texel)
{
    // The shadow's texel stands in for the pixel, the same at all distances. Changes go to the
    // copies in `Chosen`, so the picture's own passes still find their version and material in
    // `Candidates`.
    const Choice casters = Choose(sunView, [](const Candidate& one) { return one.CastsShadow; });
    for (Candidate& candidate : std::span(Chosen).subspan(casters.First)) {
        candidate.Version = candidate.Shape->VersionFor(texel * candidate.ErrorPerPixel);
        candidate.Look = &Caster;
    }
    return casters;
}

/// Once for all passes: filling one buffer again and again, each time to another size, makes the driver allocate.
void Painter::SendInstances()
{
    if (Chosen.empty())
        return;
    Instances.clear();
    for (const Candidate& candidate : Chosen) {
        const Matrix rows = glm::transpose(candidate.Object->World);
        Instances.push_back({{rows[0], rows[1], rows[2]}, candidate.Object->Tints});
    }
    FillBuffer<Instance>(GL_ARRAY_BUFFER, *InstanceBuffer, Instances, GL_STREAM_DRAW);
}

/// Null if the material's shader is broken.
const ShaderProgram* Painter::Use(const Material& material, int pass)
{
    // The painter's keywords help to pick the program, so they must be set before. A broken shader
    // leaves the program and blending of the last draw in place, and callers must skip theirs.
    const ShaderProgram* program = material.Shader().ProgramFor({&material, &Keywords, &Material::Globals()}, pass);
    if (program) {
        program->Use(material, White);
        SetBlending(material.Opacity() < 1 ? Blending::Alpha : material.Shader().Blend());
    }
    return program;
}

/// This version of the interface has no base instance, so the attributes point at a group's begin.
void Painter::PointAtInstances(std::size_t first)
{
    // The pointers record the buffer bound here and go into the current vertex array, so the shape
    // must be bound first. For `first` 5, row 2 starts at byte 5 * sizeof(Instance) + 32.
    glBindBuffer(GL_ARRAY_BUFFER, *InstanceBuffer);
    const auto point = [first](GLuint place, GLenum type, std::size_t offset) {
        glVertexAttribPointer(place, 4, type, type == GL_UNSIGNED_BYTE, sizeof(Instance),
            reinterpret_cast<void*>(first * sizeof(Instance) + offset));
    };
    for (GLuint row = 0; row < 3; row++)
        point(AtRow + row, GL_FLOAT, row * sizeof(Vector4));
    point(AtTintA, GL_UNSIGNED_BYTE, offsetof(Instance, Tints.A));
    point(AtTintB, GL_UNSIGNED_BYTE, offsetof(Instance, Tints.B));
}

/// Draws `count` of the chosen objects, which share a mesh, with the material in use.
void Painter::DrawInstances(std::size_t first, std::size_t count)
{
    MeshShape& shape = *Chosen[first].Shape;
    // The exchange stores the new place and compares the old one. Contents don't matter, so a
    // group that begins at the same index as in the last frame needs no new pointers.
    const MeshShape::InstancePlace wanted{*InstanceBuffer, first};
    if (std::exchange(shape.Bind(Chosen[first].Look == &Caster), wanted) != wanted)
        PointAtInstances(first);
    glFrontFace(Chosen[first].IsMirrored ? GL_CCW : GL_CW);
    const MeshShape::Version& version = Chosen[first].Version;
    glDrawElementsInstanced(GL_TRIANGLES, GLsizei(version.Count), GL_UNSIGNED_SHORT,
        reinterpret_cast<void*>(version.First * sizeof(std::uint16_t)), GLsizei(count));
    Counts.Draws++;
    Counts.Triangles += int(version.Count / 3 * count);
}

/// Near and small things come first, floors and clouds last, so that what is hidden isn't shaded. Materials stay together.
void Painter::FormGroups(Choice choice, const Matrix& viewProjection)
{
    // The product with this row is w, in a perspective the depth along the view. Adding the reach
    // gives the far end: a floor at 10 with reach 50 counts as 60 and comes after a cup at 12 with
    // reach 1.
    const Vector4 toDepth = glm::transpose(viewProjection)[3];
    Groups.clear();
    for (std::size_t index = choice.First; index < choice.End; index++) {
        const float depth = glm::dot(toDepth, Chosen[index].Object->World[3]) + Chosen[index].Reach;
        if (index == choice.First || Chosen[index].Kind() != Chosen[index - 1].Kind())
            Groups.push_back({index, 0, std::numeric_limits<float>::max(), 0});
        Groups.back().Count++;
        Groups.back().Depth = std::min(Groups.back().Depth, depth); // in this order a broken place doesn't count
    }
    // Groups of one material are neighbours here, as Look comes first in Kind. They share their
    // least depth, which keeps them together in the sort below.
    for (auto first = Groups.begin(), end = first; first != Groups.end(); first = end) {
        end = std::find_if(
            first, Groups.end(), [&](const Group& group) { return Chosen[group.First].Look != Chosen[first->First].Look; });
        const float least = std::ranges::min_element(first, end, {}, &Group::Depth)->Depth;
        std::for_each(first, end, [least](Group& group) { group.LookDepth = least; });
    }
    // `Chosen` itself must keep its order, which the instance buffer shares.
    std::ranges::sort(Groups, {}, [](const Group& group) { return std::tuple(group.LookDepth, group.Depth, group.First); });
}

/// One draw for all chosen objects that share material and mesh.
void Painter::DrawTogether(Choice choice, const Matrix& viewProjection)
{
    FormGroups(choice, viewProjection);
    const Material* inUse = nullptr;
    bool isUsable = false;
    int begun = Counts.Triangles;
    for (const Group& group : Groups) {
        // One Use serves the following groups of the same material; if its shader is broken, they
        // are all skipped.
        if (const Material* const look = Chosen[group.First].Look; std::exchange(inUse, look) != look)
            isUsable = Use(*look) != nullptr;
        if (isUsable)
            DrawInstances(group.First, group.Count);
        if (Counts.Triangles - begun > TrianglesToBeginWith) {
            glFlush();
            begun = Counts.Triangles;
        }
    }
}

void Painter::DrawShadows(Choice casters, const Matrix& sunView)
{
    // This overwrites the block that all passes share, so Draw must send the picture's own
    // afterwards.
    Send({.ViewProjection = sunView});
    Shadows.Begin(ShadowSize);
    DrawTogether(casters, sunView);
    Shadows.Finish();
}

void Painter::DrawSky()
{
    if (!Use(Sky))
        return;
    // Culling is still on, and the last group may have left either winding. The corners must come
    // from the shader, as no vertex data is bound.
    glFrontFace(GL_CCW);
    glBindVertexArray(*NoVertices);
    glDrawArrays(GL_TRIANGLES, 0, 3);
    Counts.Draws++;
}

void Painter::DrawLayer(DrawnLayer& layer)
{
    static const ShaderWord unclipped("_UNCLIPPED");
    layer.Bind();
    SetPlace(layer.World);
    glDisable(GL_CULL_FACE);
    const LayerRun* last = nullptr;
    const ShaderProgram* program = nullptr;
    for (const LayerRun& run : layer.Runs) {
        if (!run.Look || run.IndexCount == 0 || std::size_t(run.FirstIndex) + run.IndexCount > layer.Indices().size())
            continue;
        // The keyword takes part in picking the program, so it is set before Use, and a change in
        // clipping calls for Use again.
        Keywords.SetKeyword(unclipped, !run.IsClipped());
        // After a run with a texture of its own the material's must come back.
        if (!last || run.Look != last->Look || (last->MainTexture && !run.MainTexture) || run.IsClipped() != last->IsClipped())
            program = Use(*run.Look);
        if (!last || run.Mask != last->Mask || run.MaskDepth != last->MaskDepth)
            SetMask(run.Mask, run.MaskDepth);
        last = &run;
        if (!program)
            continue;
        program->SetRun(run);
        glDrawElements(GL_TRIANGLES, GLsizei(run.IndexCount), GL_UNSIGNED_INT,
            reinterpret_cast<void*>(run.FirstIndex * sizeof(std::uint32_t)));
        Counts.Draws++;
        Counts.Triangles += int(run.IndexCount / 3);
    }
    // Open and Close switch colour writes off, which would also hold back a later glClear.
    SetMask(MaskStep::Draw, 0);
    glEnable(GL_CULL_FACE);
}

/// The chosen objects and the list's layers.
void Painter::DrawTransparent(Choice choice, const DrawList& list, const Matrix& view)
{
    // Depth along the view, not distance: canvases at one plane distance must come out equal. For the same reason
    // rounding errors don't count.
    const auto nearness = [&](const Matrix& world) { return -std::round((view * world[3]).z * 256); };
    // Ascending order draws the far ones first: depth 10 gives -2560, depth 5 gives -1280.
    TransparentItems.clear();
    for (std::size_t index = choice.First; index < choice.End; index++) {
        const DrawnObject& object = *Chosen[index].Object;
        TransparentItems.push_back(
            {object.Sorting, nearness(object.World), 0, std::size_t(&object - list.Objects.data()), index});
    }
    // Layers are numbered on from the objects: after 5 objects, 7 means Layers[2]. Objects use
    // their index in the list, not in `Chosen`, whose order changes with their versions and could
    // make ties flicker.
    for (std::size_t listed = list.Objects.size(); const auto& [layer, sorting] : list.Layers)
        TransparentItems.push_back({sorting, nearness(layer->World), layer->Sequence, listed++, 0});
    std::ranges::sort(TransparentItems, {},
        [](const TransparentItem& item) { return std::tuple(item.Sorting, item.Nearness, item.Sequence, item.Listed); });
    for (const TransparentItem& item : TransparentItems) {
        // Objects go one at a time, because blending needs this order even across materials.
        if (item.Listed >= list.Objects.size())
            DrawLayer(*list.Layers[item.Listed - list.Objects.size()].Layer);
        else if (Use(*Chosen[item.Index].Look))
            DrawInstances(item.Index, 1);
    }
}

void Painter::Draw(const DrawList& list, const Viewpoint& viewpoint, const Lighting& lighting, Surface surface)
{
    const Matrix cameraToWorld = glm::inverse(viewpoint.View);
    const Matrix viewProjection = viewpoint.Projection * viewpoint.View;
    FrameBlock block{
        .ViewProjection = viewProjection,
        .ClipToWorld = glm::inverse(viewProjection),
        .LightDirection = {glm::normalize(lighting.Direction), 0},
        .Sun = {lighting.Sun, 1},
        .FromAbove = {lighting.FromAbove, 1},
        .FromBelow = {lighting.FromBelow, 1},
        .Zenith = {lighting.Zenith, 1},
        .Horizon = {lighting.Horizon, 1},
        .Fog = {lighting.FogStart, 1 / std::max(lighting.FogEnd - lighting.FogStart, 1e-3f), viewpoint.SavesOnDistance, 0},
        .CameraPosition = cameraToWorld[3],
        .CameraRight = cameraToWorld[0],
        .CameraUp = cameraToWorld[1],
    };
    const bool hasShadows = ShadowSize > 0 && lighting.ShadowDistance > 0;
    const Matrix shadowEye = glm::translate(cameraToWorld, Forward * lighting.ShadowStart);
    const Matrix sunView
        = hasShadows ? ShadowMap::Aim(shadowEye, block.LightDirection, lighting.ShadowDistance, ShadowSize) : Matrix(1);
    const auto choose
        = [&](DrawQueue queue) { return Choose(viewProjection, [queue](const Candidate& one) { return one.Queue == queue; }); };
    Begin();
    // ToPixel scales the row that gives w. A perspective shows a height of 2 * w /
    // Projection[1][1], shared by the surface's pixels: at depth 10, with 1 and 1000 pixels, a
    // pixel is 0.02 wide. In a parallel view w is 1, so the width is constant.
    Survey(list,
        {.Eye = cameraToWorld[3],
            .Range = viewpoint.SavesOnDistance ? lighting.FogEnd : std::numeric_limits<float>::max(),
            .ToPixel = glm::transpose(viewProjection)[3] * (2 / (viewpoint.Projection[1][1] * float(surface.Height)))});
    // All choices precede the one upload; a run added after SendInstances would have no instances
    // in the buffer.
    Chosen.clear();
    const Choice casters
        = hasShadows ? ChooseCasters(sunView, ShadowMap::TexelSize(lighting.ShadowDistance, ShadowSize)) : Choice();
    const Choice opaque = choose(DrawQueue::Opaque);
    const Choice ground = choose(DrawQueue::Ground);
    const Choice transparent = choose(DrawQueue::Transparent);
    SendInstances();

    if (casters.First < casters.End) {
        DrawShadows(casters, sunView);
        // Leads from clip space to the map's 0 to 1: -1 * 0.5 + 0.5 is 0, and 1 becomes 1.
        block.Shadow = glm::scale(glm::translate(Matrix(1), Vector3(0.5f)), Vector3(0.5f)) * sunView;
        block.LightDirection.w = ShadowMap::TexelSize(lighting.ShadowDistance, ShadowSize);
    } else {
        Shadows.BindAny();
    }
    Send(block);
    surface.Bind();
    if (viewpoint.Background)
        SetClearColour(*viewpoint.Background);
    glClear((viewpoint.Background ? GL_COLOR_BUFFER_BIT : 0) | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    DrawTogether(opaque, viewProjection);
    // From here on things are still hidden by solid ones but write no depth, so sky, marks and
    // transparent things don't cut each other.
    glDepthMask(GL_FALSE);
    if (viewpoint.HasSky) // only now, so that it costs nothing where it is hidden
        DrawSky();
    DrawTogether(ground, viewProjection);
    DrawTransparent(transparent, list, viewpoint.View);
}

void Painter::DrawOverlay(const DrawList& list, Surface surface)
{
    constexpr float depth = 1e5f; // what is turned out of the screen's plane must not be cut off
    Begin();
    Send({.ViewProjection = glm::orthoLH_NO(0.0f, float(surface.Width), 0.0f, float(surface.Height), -depth, depth)});
    surface.Bind();
    glClear(GL_STENCIL_BUFFER_BIT);
    glDisable(GL_DEPTH_TEST);
    // The empty choice leaves just the layers; the list's objects aren't drawn. Without a depth
    // test the sorted order alone decides what covers what.
    DrawTransparent({}, list, Matrix(1));
}

void Painter::Cover(Surface surface, Texture& source, Material& material)
{
    Begin();
    Send({.ViewProjection = glm::orthoLH_NO(0.0f, 1.0f, 0.0f, 1.0f, -1.0f, 1.0f)});
    surface.Bind();
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    Quad.Bind();
    SetPlace(Matrix(1));
    for (int pass = 0; pass < material.Shader().Passes(); pass++)
        DrawQuad(material, pass, source);
}

void Painter::DrawQuad(const Material& look, int pass, Texture& source)
{
    // Expects the quad to be bound and placed. The texture is set after Use, so that it replaces
    // the material's own.
    if (const ShaderProgram* program = Use(look, pass)) {
        program->SetRun({});
        program->SetMainTexture(source);
        glDrawElements(GL_TRIANGLES, 6, GL_UNSIGNED_INT, nullptr);
        Counts.Draws++;
    }
}

void Painter::Rehearse(const DrawList& list, Surface surface)
{
    // Sends every place to (2, 2, 2, 1), outside the clip range of -1 to 1, so nothing reaches the
    // surface though the draws are made.
    Matrix outOfSight(0);
    outOfSight[3] = {2, 2, 2, 1};
    Begin();
    Send({.ViewProjection = outOfSight});
    Shadows.BindAny();
    surface.Bind();
    Survey(list, {.Eye = Vector3(0), .Range = std::numeric_limits<float>::max(), .ToPixel = Vector4(0)});
    // Taken without Choose, so that even fully faded objects are rehearsed.
    Chosen = Candidates;
    SendInstances();
    DrawTogether({0, Chosen.size()}, outOfSight);
    glDepthMask(GL_FALSE);
    // `Groups` is still as DrawTogether left it. Each is drawn again with alpha blending and
    // without depth writes, as a fading object would be; one instance is enough for that.
    for (const Group& group : Groups) {
        if (Use(*Chosen[group.First].Look)) {
            SetBlending(Blending::Alpha);
            DrawInstances(group.First, 1);
        }
    }
    DrawTransparent({}, list, outOfSight);
    glDisable(GL_CULL_FACE);
    Quad.Bind();
    SetPlace(Matrix(1));
    for (const char* const effect : {"Particle", "Ribbon"}) // in no list yet: they mostly come with templates, in mid-play
        DrawQuad(Material(effect), 0, White);
}

void Painter::Clear(Surface surface, Colour colour)
{
    surface.Bind();
    SetClearColour(colour);
    glClear(GL_COLOR_BUFFER_BIT);
}

} // namespace Orbis
