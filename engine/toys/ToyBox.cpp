/*
 * Reads the recipes when something first needs them and hands out what is made from them: one
 * shared mesh for each name, tints, and a single fellow. All of these go through Text(), so one
 * box keeps to one set of recipes even if the content changes later.
 */
#include "engine/toys/ToyBox.h"

namespace Orbis {

static MeshData MakeSquare()
{
    MeshData square{{}, {0, 1, 2, 2, 3, 0}};
    for (const Vector2 corner : {Vector2(-1, -1), {-1, 1}, {1, 1}, {1, -1}})
        square.Vertices.push_back({{corner.x, 0, corner.y}, Up, PackedColour(255)});
    return square;
}

ToyBox::ToyBox() : Square(MakeSquare()) {}

const ToyRecipes& ToyBox::Text()
{
    if (!Recipes)
        Recipes = ToyRecipes::Current();
    return *Recipes;
}

Ref<Mesh> ToyBox::FindMesh(const std::string& name)
{
    // Asked first, because Meshes[name] would leave an empty entry behind for a name that doesn't
    // exist.
    if (!Text().Meshes.Has(name))
        return nullptr;
    Ref<Mesh>& mesh = Meshes[name];
    if (!mesh)
        mesh = MakeRef<Mesh>([recipes = Recipes, name](float detail) { return recipes->Meshes.Build(name, detail); });
    return mesh;
}

Ref<Mesh> ToyBox::ReadMesh(const Authored& name)
{
    const Ref<Mesh> mesh = FindMesh(name.Text());
    if (!mesh)
        name.Fail(std::string("a mesh of ") + ToyRecipes::MeshesFolder);
    return mesh;
}

Tints ToyBox::ReadTints(const Authored& thing)
{
    // An absent word gives the usual tint, while a wrong colour fails at its place in the file.
    const auto read
        = [&](std::string_view word, Colour usual) { return thing.Has(word) ? Palette().Find(thing[word]) : usual.ToBytes(); };
    return {read("A", Tints::UsualA), read("B", Tints::UsualB)};
}

const FigureKind& ToyBox::Fellow()
{
    if (!Kind)
        Kind.emplace(Text().Fellow, Palette(), [this](const Authored& name) { return ReadMesh(name); });
    return *Kind;
}

} // namespace Orbis
