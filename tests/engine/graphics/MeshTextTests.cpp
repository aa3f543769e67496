/*
 * Builds toys from their text and measures the meshes. Short texts go through one helper and yield
 * vertices and triangles, which are then tested for size, closed surfaces, normals, colours and
 * readable mistakes. The real content is built as well, at several levels of detail. Triangles are
 * judged by geometry alone: the cross product of two sides gives the direction a face looks, to be
 * compared with the normals at its corners.
 */
#include "engine/base/Files.h"
#include "engine/toys/MeshText.h"

#include <gmock/gmock.h>

#include <set>

namespace Orbis {
namespace {

MeshData BuildToy(const std::string& meshes)
{
    return MeshText({Authored::Parse("{\"Colours\": {}, \"Meshes\":\n" + meshes + "}", "toys")}).Build("Toy", 1);
}

/// The share of triangles that face where their normals point. Others would be holes in the toy and in its shadow.
float ShareFacingOut(const MeshData& mesh)
{
    int right = 0;
    int all = 0;
    for (std::size_t first = 0; first < mesh.Indices.size(); first += 3) {
        const auto corner = [&](std::size_t index) { return mesh.Vertices[mesh.Indices[first + index]]; };
        const Vector3 face = glm::cross(corner(1).Position - corner(0).Position, corner(2).Position - corner(0).Position);
        // Triangles without area look nowhere, so they count neither for nor against.
        if (glm::length(face) < 1e-7f)
            continue;
        all++;
        right += glm::dot(face, corner(0).Normal + corner(1).Normal + corner(2).Normal) > 0;
    }
    // If no triangle counted, this is 0 / 0 and not a number, and the caller's comparison then
    // fails as it should.
    return float(right) / float(all);
}

TEST(MeshText, EveryToyFacesOutwardsAtEveryDetail)
{
    std::vector<Authored> files;
    for (const auto& file : std::filesystem::directory_iterator(FindProgramHome() / "content/toys/meshes"))
        files.push_back(Authored::Read(file));
    // All files go in together, since a mesh in one may use meshes and colours of another.
    const MeshText toys(files);
    const auto hasUnitNormal = [](const MeshVertex& vertex) { return std::abs(glm::length(vertex.Normal) - 1) <= 0.01f; };
    for (const float detail : {0.55f, 1.0f, 1.5f, 2.8f}) {
        for (const std::string& name : toys.Names()) {
            const MeshData mesh = toys.Build(name, detail);
            // Lets one triangle in 200 face the wrong way.
            EXPECT_GT(ShareFacingOut(mesh), 0.995f) << name << " at detail " << detail;
            EXPECT_TRUE(std::ranges::all_of(mesh.Vertices, hasUnitNormal)) << name << " at detail " << detail;
        }
    }
}

TEST(MeshText, FilesUseEachOthersMeshesAndColoursButGiveNoNameTwice)
{
    const auto first
        = Authored::Parse(R"({"Colours": {"jam": "#FF0000"}, "Meshes": {"Berry": [{"Ball": 1, "Colour": "jam"}]}})", "first");
    const auto second = Authored::Parse(R"({"Meshes": {"Cake": [{"Use": "Berry"}, {"Ball": 2, "Colour": "jam"}]}})", "second");
    // The file that uses Berry and jam comes before the one that defines them, so the order must
    // not matter.
    EXPECT_EQ(MeshText({second, first}).Build("Cake", 1).Vertices.back().Colour, PackedColour(255, 0, 0, 255));

    const auto twin = Authored::Parse(R"({"Meshes": {"Berry": []}})", "twin");
    // The message has to name both places, not only the second.
    EXPECT_THAT([&] { MeshText({first, twin}); },
        testing::ThrowsMessage<DataError>(testing::AllOf(testing::HasSubstr("twin:1"), testing::HasSubstr("first:1"))));
}

TEST(MeshText, ShapesKeepTheirMeasures)
{
    const struct {
        const char* Part;
        Vector3 Low;
        Vector3 High;
    } cases[] = {
        {R"({"Box": [2, 4, 6], "Round": 0.3})", {-1, -2, -3}, {1, 2, 3}},
        {R"({"Blob": [[0, 0, 0, 1]], "Cell": 0.15, "Smooth": 0.1, "Top": 0.5})", {-1, -1, -1}, {1, 0.5f, 1}},
        {R"({"Slab": [[0, 0], [2, 0], [2, 1], [0, 1]], "Height": 0.5})", {0, 0, -1}, {2, 0.5f, 0}},
        {R"({"Tube": [[0, 0, 0], [0, 3, 0]], "Radius": 0.5})", {-0.5f, -0.5f, -0.5f}, {0.5f, 3.5f, 0.5f}},
        {R"({"Lathe": [[0, 0], [1, 0], [1, 2], [0, 2]], "Facets": 4, "Round": 0.05})", {-1, 0, -1}, {1, 2, 1}},
        {R"({"Ball": 0.01, "Along": [[0, 0, 0], [8, 0, 0]], "Count": 4})", {1, 0, 0}, {7, 0, 0}},
        {R"({"Box": [1, 1, 4], "At": [3, 0, 0], "Turn": [0, 90, 0], "Mirror": true})", {-5, -0.5f, -0.5f}, {5, 0.5f, 0.5f}},
    };
    for (const auto& [part, wantedLow, wantedHigh] : cases) {
        // Starts beyond any toy, so that the first vertex sets both ends. A mesh without vertices
        // would keep these and fail.
        Vector3 low(1e6f);
        Vector3 high(-1e6f);
        for (const MeshVertex& vertex : BuildToy(std::string("{\"Toy\": [") + part + "]}").Vertices) {
            low = glm::min(low, vertex.Position);
            high = glm::max(high, vertex.Position);
        }
        EXPECT_LT(glm::distance(low, wantedLow), 0.03f) << part;
        EXPECT_LT(glm::distance(high, wantedHigh), 0.03f) << part;
    }
}

// Some measures are too big on purpose: Round 2 on a box 1 thick and Corner 9 on a slab 1 deep
// must still give closed shapes.
TEST(MeshText, ShapesAreClosedWithoutASpareTriangleOrPoint)
{
    for (const char* part : {R"({"Ball": [1, 2, 3]})", R"({"Box": [2, 4, 6], "Round": 0.3})", R"({"Box": [1, 1, 4], "Round": 2})",
             R"({"Can": [1, 0.2], "Round": 0.3})", R"({"Tube": [[0, 0, 0], [1, 3, 0]], "Radius": 0.5})",
             R"({"Star": [5, 1, 0.5], "Height": 0.3, "Corner": 0.2})",
             R"({"Slab": [[0, 0], [2, 0], [2, 1], [0, 1]], "Height": 0.2, "Corner": 9})"}) {
        const MeshData mesh = BuildToy(std::string("{\"Toy\": [") + part + "]}");
        std::multiset<std::pair<int, int>> edges;
        // Each triangle gives three directed edges. The third corner leads back to the first:
        // index 5 goes to 3.
        for (std::size_t index = 0; index < mesh.Indices.size(); index++)
            edges.emplace(mesh.Indices[index], mesh.Indices[index % 3 == 2 ? index - 2 : index + 1]);
        // In a closed surface two neighbours run along their common edge in opposite directions,
        // so every edge has its reverse exactly once.
        const auto isMetOnce = [&](std::pair<int, int> edge) { return edges.count({edge.second, edge.first}) == 1; };
        EXPECT_TRUE(std::ranges::all_of(edges, isMetOnce)) << part;
        // Euler's formula with three edges to a triangle, each shared by two, gives 2 * points -
        // 4: a tetrahedron has 4 points and 4 triangles. A point stored twice would break the sum.
        EXPECT_EQ(mesh.Indices.size() / 3, 2 * mesh.Vertices.size() - 4) << part << ": so it is on all that has no hole";
    }
}

TEST(MeshText, BesideASharpCornerEachSideKeepsItsOwnNormal)
{
    for (const char* part : {R"({"Box": [1, 2, 3], "Round": 0})", R"({"Can": [1, 2], "Round": 0})",
             R"({"Lathe": [[1, 0], [2, 0], [2, 1], [1, 1]], "Closed": true, "Round": 0})",
             R"({"Slab": [[0, 0], [2, 0], [2, 1], [0, 1]], "Height": 1, "Round": 0})"}) {
        const MeshData mesh = BuildToy(std::string("{\"Toy\": [") + part + "]}");
        float worst = 1;
        for (std::size_t first = 0; first < mesh.Indices.size(); first += 3) {
            const auto corner = [&](std::size_t index) { return mesh.Vertices[mesh.Indices[first + index]]; };
            const Vector3 face = glm::cross(corner(1).Position - corner(0).Position, corner(2).Position - corner(0).Position);
            // The length is tested in the loop's condition, so that a triangle of almost no area
            // is never normalised.
            for (std::size_t index = 0; index < 3 && glm::length(face) > 1e-4f; index++)
                worst = std::min(worst, glm::dot(glm::normalize(face), corner(index).Normal));
        }
        // That is within about 11 degrees, which leaves room for the curved side of the can. A
        // normal averaged over the three sides at a box's corner would give only 0.58.
        EXPECT_GT(worst, 0.98f) << part;
    }
}

TEST(MeshText, AUsedMeshTakesOneTintAndLeavesTheOtherOpen)
{
    const MeshData pie = BuildToy(R"({
        "Apple": [{"Ball": 1, "Colour": "A"}, {"Ball": 0.1, "Colour": "B"}],
        "Toy": [{"Use": "Apple", "A": "#FF0000"}]})");
    // Apple's first ball has its tint A filled in by the user, so it carries red and the mark for
    // a colour of its own.
    EXPECT_EQ(pie.Vertices.front().Colour, PackedColour(255, 0, 0, MeshVertex::OwnColour));
    // B was not given, so the last ball keeps the mark that leaves its tint to be chosen later.
    // The mark sits in alpha.
    EXPECT_EQ(pie.Vertices.back().Colour.a, MeshVertex::SecondTint);
}

TEST(MeshText, MistakesAreNamedWithTheirPlace)
{
    // The place is that of the smallest thing at fault: a wrong key points at the brace of its
    // part, column 44, and a wrong value at the value, column 32. A mesh that uses itself is
    // refused, and so is a part whose copies would grow too many.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"Toy": [{"Ball": 1, "Colour": "#FF0000"}, {"Bal": 1}]})", "toys:2:44: expected one of Box, Quad"},
        {R"({"Toy": [{"Ball": 1, "Colour": "mauve"}]})", "toys:2:32: expected a colour"},
        {R"({"Toy": [{"Blob": [[0, 0, 0]]}]})", "toys:2:20: expected a lump"},
        {R"({"Toy": [{"Tube": [[0, 0, 0]], "Radius": 1}]})", "toys:2:19: expected at least 2 points"},
        {R"({"Toy": [{"Use": "Toy"}]})", "toys:2:18: expected another mesh"},
        {R"({"Toy": [{"Ball": 1, "Ring": 999}]})", "toys:2:10: expected a larger Cell or fewer copies"},
    };
    for (const auto& [text, mistake] : cases)
        EXPECT_THAT([&] { BuildToy(text); }, testing::ThrowsMessage<DataError>(testing::StartsWith(mistake)));
}

} // namespace
} // namespace Orbis
