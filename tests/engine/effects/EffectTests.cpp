/*
 * Runs particles, trails and lines without looking at pixels: a test sets up an effect, plays
 * frames of chosen length and reads back counts, vertices and colours from what the effect would
 * draw. Times, speeds and sizes are chosen so that the expected values follow by simple sums.
 * Several tests cut the same time into different frames or use very long ones, because the result
 * must not depend on the frame rate.
 */
#include "engine/assets/Assets.h"
#include "engine/effects/Line.h"
#include "engine/effects/Particles.h"
#include "engine/effects/Trail.h"
#include "tests/support/EngineTest.h"

#include <set>

namespace Orbis {
namespace {

class EffectTest : public EngineTest {
protected:
    static void Frame(double seconds) { Engine::Current().Step(seconds); }

    // Sends out its particles once, at time 0, and all with the same lifetime, so that a test
    // knows at which second they are gone.
    static Particles& AddBurst(SceneObject& object, int count, float lifetime)
    {
        Particles& particles = object.Add<Particles>();
        particles.Loop = false;
        particles.Duration = 0.1f;
        particles.Bursts = {{0, count}};
        particles.Lifetime = {lifetime, lifetime};
        return particles;
    }

    // Vertices are in the space of the effect's drawing, which may or may not move with the
    // object. Its World matrix makes both kinds comparable.
    static Vector3 WorldPlaceOf(const Effect& effect, const LayerVertex& vertex)
    {
        return effect.Drawing().World * Vector4(vertex.Position, 1);
    }

    SceneObject& Thing = Build(R"({"name": "Thing"})");
};

TEST_F(EffectTest, AsManyParticlesFlyAtAnyFrameRate)
{
    Particles& particles = Thing.Add<Particles>();
    particles.Rate = 10;
    particles.RateMultiplier = 4;
    particles.Bursts = {{0.5f, 100}};
    particles.Lifetime = {2, 2};
    // Alive after 3.21 seconds is what was born after 1.21. The rate of 10 * 4 gives 2 * 40 = 80,
    // and two rounds of the loop add a burst of 100 each. Neither time is a multiple of the 0.025
    // seconds between births, so rounding cannot tip the count.
    for (const int frames : {1, 9, 200}) {
        particles.Stop();
        particles.Clear();
        particles.Play();
        for (int frame = 0; frame < frames; ++frame)
            Frame(3.21 / frames);
        EXPECT_EQ(particles.Count(), 280) << frames;
    }
    particles.MaxCount = 50;
    // Four seconds are twice the lifetime, so whatever was there before the limit has died, and
    // the limit must not have stopped the stream either.
    for (int frame = 0; frame < 200; ++frame)
        Frame(0.02);
    EXPECT_THAT(particles.Count(), testing::AllOf(testing::Le(50), testing::Gt(0)));
}

TEST_F(EffectTest, TreeOfEmittersPlaysAsOneAndGoesWithItsLastParticle)
{
    Particles& top = AddBurst(Thing, 3, 1);
    const Particles& below = AddBurst(Thing.AddChild("Below"), 5, 2);
    // Comes before the first frame, so no burst has gone off yet when Play starts the emitters
    // further down.
    top.Stop();
    Frame(0.5);
    EXPECT_FALSE(top.IsPlaying());

    // The object is to be destroyed, after which plain references such as top are dead. This one
    // can still be asked.
    const ObjectRef<SceneObject> thing = Thing;
    top.DestroyAtEnd = true;
    top.Play();
    Frame(1.5);
    EXPECT_EQ(top.Count(), 0);
    EXPECT_FALSE(top.Drawing().IsShown());
    // The upper three died after 1 second, the lower five live for 2 and have four vertices each.
    // As long as they fly, the upper emitter counts as playing too, though Play was called on it
    // alone.
    EXPECT_EQ(below.Drawing().Vertices().size(), 20u);
    EXPECT_TRUE(top.IsPlaying());
    Frame(0.6);
    Step();
    EXPECT_FALSE(thing);
}

TEST_F(EffectTest, ColoursMultiplyOnlyWhileTheirModuleIsOn)
{
    Particles& particles = AddBurst(Thing, 1, 2);
    particles.Speed = {3, 3};
    particles.SpeedRange = {2, 4};
    particles.StartColour = ParticleColour::From(Colour{1, 1, 0, 1});
    particles.ColourOverLifetime.Colour = ParticleColour::From(Gradient::Between(Colour::White(), {1, 1, 1, 0}));
    particles.ColourBySpeed.Colour = ParticleColour::From(Gradient::Between(Colour::White(), {0.2f, 1, 1, 1}));
    Frame(0.25);
    EXPECT_EQ(particles.Drawing().Vertices()[0].Colour, glm::u8vec4(255, 255, 0, 255));
    particles.ColourOverLifetime.Enabled = true;
    particles.ColourBySpeed.Enabled = true;
    Frame(0.25);
    // The speed 3 is halfway through 2 to 4, so red is 255 * (1 + 0.2) / 2 = 153. At 0.5 of 2
    // seconds a quarter of the fade is done, so alpha is 255 * 0.75 = 191. Blue stays 0, since the
    // colours multiply.
    EXPECT_EQ(particles.Drawing().Vertices()[0].Colour, glm::u8vec4(153, 255, 0, 191));
}

TEST_F(EffectTest, ParticlesFallDownInTheirObjectsUnitsAndFollowItOrStayBehind)
{
    Thing.SetLocalScale(Vector3(10));
    // The turn must not bend the fall: down is that of the world, while the length of the fall
    // follows the object's scale.
    Thing.SetLocalAngles({0, 0, 90});
    Particles& carried = AddBurst(Thing, 1, 9);
    Particles& left = AddBurst(Thing, 1, 9);
    left.StaysInWorld = true;
    carried.Speed = left.Speed = {0, 0};
    carried.Gravity = left.Gravity = 2;
    Frame(0.5);
    Thing.SetPosition({5, 0, 0});
    Frame(0.5);
    // One second under gravity 2 is 2 / 2 = 1 unit, at scale 10 so 10 in the world. Two frames of
    // half a second must give just that, while adding up the speed frame by frame would give half
    // a unit too much or too little.
    EXPECT_LT(glm::distance(WorldPlaceOf(carried, carried.Drawing().Vertices()[0]), Vector3(5, -10, 0)), 1e-3);
    EXPECT_LT(glm::distance(WorldPlaceOf(left, left.Drawing().Vertices()[0]), Vector3(0, -10, 0)), 1e-3);
}

TEST_F(EffectTest, TrailCoversItsSecondsAndFadesAwayWhenItStopsEmitting)
{
    Trail& trail = Thing.Add<Trail>();
    trail.Seconds = 0.45f;
    for (int frame = 0; frame <= 20; ++frame) {
        Thing.SetPosition({frame, 0, 0});
        Frame(0.1);
    }
    EXPECT_NEAR(WorldPlaceOf(trail, trail.Drawing().Vertices().front()).x, 20, 1e-3);
    // At 10 units a second, 0.45 seconds are 4.5 units. The tail thus ends between two recorded
    // places, 15 and 16, and is cut there.
    EXPECT_NEAR(WorldPlaceOf(trail, trail.Drawing().Vertices().back()).x, 15.5, 1e-3);

    trail.IsEmitting = false;
    // Without emitting, the trail must not be drawn on to the new place. It only ages, and after
    // 0.5 seconds in all its newest point is past 0.45.
    Thing.SetPosition({99, 0, 0});
    Frame(0.2);
    EXPECT_NEAR(WorldPlaceOf(trail, trail.Drawing().Vertices().front()).x, 20, 1e-3);
    Frame(0.3);
    EXPECT_FALSE(trail.Drawing().IsShown());
}

TEST_F(EffectTest, LineSpreadsColourAndWidthByLength)
{
    Line& line = Thing.Add<Line>();
    line.Points = {{0, 0, 0}, {1, 0, 0}, {1, 3, 0}};
    line.Colours = Gradient::Between(Colour::Black(), Colour::Clear());
    line.StartWidth = 4;
    line.EndWidth = 0;
    line.WidthMultiplier = 2;
    Frame(0.02);
    // Two vertices belong to each point, so this is the middle point, after 1 of 4 units of
    // length. Alpha is 255 * 0.75 = 191. The width is (4 * 0.75) * 2 = 6, of which the vertex
    // holds half. Sharing out by number of points would give the values for one half instead.
    const LayerVertex corner = line.Drawing().Vertices()[2];
    EXPECT_EQ(corner.Colour.a, 191);
    EXPECT_EQ(corner.Uv[0].z, 3);

    line.SetEnabled(false);
    Frame(0.02);
    EXPECT_FALSE(line.Drawing().IsShown());
}

TEST_F(EffectTest, ALoopIsStillAStreamAfterAFrameOfThirtyDays)
{
    Particles& particles = Thing.Add<Particles>();
    particles.Duration = 0.1f;
    particles.Rate = 20;
    // A single frame spans nearly 26 million rounds of the loop, yet just the births near its end
    // may be left alive.
    Frame(TimeSpan::FromDays(30).TotalSeconds());
    EXPECT_NEAR(particles.Count(), 20, 1);
}

TEST_F(EffectTest, ABoxEmitsWithinItsSizeAndEachParticleLiesBetweenTwoGradients)
{
    Particles& particles = *Build(R"({"components": [{"_t": "Particles", "Bursts": [{"Count": 200}], "Speed": 0,
        "Shape": {"Form": "Box", "Size": [8, 0, 2]},
        "StartColour": {"Mode": "TwoGradients", "Gradient": ["#FF0000"], "OtherGradient": ["#0000FF"]}}]})")
                                .Find<Particles>();
    Frame(0.1);
    Vector3 reach{0};
    std::set<int> reds;
    for (const LayerVertex& vertex : particles.Drawing().Vertices()) {
        // Half the size in each direction is the farthest a particle can lie from the middle: 4, 0
        // and 1.
        reach = glm::max(reach, glm::abs(vertex.Position));
        reds.insert(vertex.Colour.r);
        // A blend of pure red and pure blue keeps their sum at 255, give or take rounding.
        EXPECT_NEAR(vertex.Colour.r + vertex.Colour.b, 255, 1);
    }
    EXPECT_LT(glm::distance(reach, Vector3{4, 0, 1}), 0.8f);
    // Choosing one of the two gradients would leave only two reds, so each particle must draw its
    // own share between them.
    EXPECT_GT(reds.size(), 50u);
}

TEST_F(EffectTest, ALineIsDrawnWithTheMaterialThatItsFileNames)
{
    WriteContent("materials/Rope.json", R"({"Shader": "Ribbon"})");
    const Line& line
        = *Build(R"({"components": [{"_t": "Line", "Points": [[0, 0, 0], [1, 0, 0]], "Material": "materials/Rope.json"}]})")
               .Find<Line>();
    Step();
    EXPECT_EQ(line.Drawing().Runs.at(0).Look, Assets::Current().Load<Material>("materials/Rope.json"));
}

} // namespace
} // namespace Orbis
