#include "engine/input/Hand.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/pools/PoolManager.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Valdor {
namespace {

class Pools : public EngineTest {
protected:
    Pools()
    {
        WriteContent("Snake.json", R"({"name": "Template"})");
        Manager = Build(R"({"components": [{"_t": "PoolManager"}, {"_t": "GameWorldEssentials", "PoolManager": "."}]})")
                      .Find<PoolManager>();
    }

    static PoolingObject Snakes(bool preloads, bool grows = false, float lifetime = 0)
    {
        return {"Snake", Template("Snake.json"), 2, lifetime, grows, preloads};
    }

    ObjectRef<SceneObject> Take() const { return Manager->GetObject("Snake", {1, 2, 3}, NoRotation); }

    ObjectRef<PoolManager> Manager;
};

TEST_F(Pools, OnlyAPreloadedPoolOfFixedSizeRunsOut)
{
    for (const auto& [preloads, grows, hasThird] : {std::tuple(true, false, false), {true, true, true}, {false, false, true}}) {
        Manager->Init({Snakes(preloads, grows), Snakes(false)}); // the second of that id doesn't count
        EXPECT_EQ(Take()->Position(), Vector3(1, 2, 3));
        EXPECT_TRUE(Take()->IsActive());
        EXPECT_EQ(bool(Take()), hasThird);
    }
    EXPECT_FALSE(Manager->GetObject("Tortoise", {}, NoRotation));
    EXPECT_THROW(Manager->ReturnObject("Tortoise", *Take()), NotFoundError);
}

TEST_F(Pools, WhatIsReturnedTwiceIsHandedOutOnce)
{
    Manager->Init({Snakes(false)});
    const ObjectRef<SceneObject> snake = Take();
    snake->SetParent(&Manager->Owner());
    Manager->ReturnObject(*snake);
    Manager->ReturnObject(*snake);
    EXPECT_FALSE(snake->IsActive());
    EXPECT_EQ(snake->Parent(), nullptr);

    EXPECT_EQ(Take(), snake);
    EXPECT_NE(Take(), snake);
}

TEST_F(Pools, ADevelopersClickTakesOneOfEach)
{
    Manager->Init({Snakes(true)});
    Build(R"({"components": [{"_t": "PoolDebugSpawner", "PoolIds": ["Snake"], "InputActionAsset": "input/Interface.json"}]})");
    Step();
    Await(Hand::TapAt({9, 9}));
    EXPECT_TRUE(Take());
    EXPECT_FALSE(Take());
}

TEST_F(Pools, ALifetimeCountsAnewEachTime)
{
    Manager->Init({Snakes(false, false, 2)});
    const ObjectRef<SceneObject> snake = Take();
    StepFor(1.5);
    Manager->ReturnObject(*snake);
    ASSERT_EQ(Take(), snake); // in the same frame

    StepFor(1.9);
    EXPECT_TRUE(snake->IsActive());
    StepFor(0.2);
    EXPECT_FALSE(snake->IsActive());
}

TEST_F(Pools, ATimedReturnHoldsOnceAndAfterClearingDestroys)
{
    Manager->Init({Snakes(false)});
    const ObjectRef<SceneObject> snake = Take();
    Manager->ReturnObjectAfterSeconds(*snake, 1);
    StepFor(1.1);
    ASSERT_EQ(Take(), snake);
    StepFor(2);
    EXPECT_TRUE(snake->IsActive());

    const ObjectRef<SceneObject> waiting = Take();
    Manager->ReturnObject(*waiting);
    Manager->ReturnObjectAfterSeconds(*snake, 1);
    Manager->ClearPools();
    EXPECT_FALSE(waiting);
    EXPECT_FALSE(Take());
    StepFor(1.1);
    EXPECT_FALSE(snake);
}

} // namespace
} // namespace Kwex::Valdor
