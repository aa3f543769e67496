#include "engine/animation/Animator.h"
#include "engine/toys/Figure.h"
#include "game/pawns/characters/CharacterParty.h"
#include "game/pawns/characters/GameCharacter.h"
#include "game/pawns/characters/SocketsController.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"
#include "tests/game/services/BootedGame.h"

namespace Kwex::Valdor {
namespace {

class Characters : public BootedGame {
protected:
    template <class T>
    static T& Holder(std::string_view text)
    {
        T& holder = *Build(text).Find<T>();
        holder.Init();
        return holder;
    }

    static GameCharacter& PawnHolder() { return Holder<GameCharacter>(R"({"components": [{"_t": "GameCharacter"}]})"); }

    static CharacterParty& Slot()
    {
        return Holder<CharacterParty>(R"({"children": [{"name": "Actor", "rotation": [0, 170, 0]}], "components": [
            {"_t": "Animator", "Machine": "animators/CharacterStand.json"},
            {"_t": "CharacterParty", "ActorParent": "Actor", "AnimatorSlot": "."}]})");
    }

    static Ref<PlayerCustom> Look(int skin, int colour = 1) { return MakeRef<PlayerCustom>(skin, colour); }

    static std::vector<std::string> LooksOf(const BaseCharacter& holder)
    {
        std::vector<std::string> looks;
        for (const ObjectRef<Figure>& figure : holder.Owner().FindAllBelow<Figure>())
            looks.push_back(figure->Look());
        return looks;
    }
};

TEST_F(Characters, OfOverlappingLoadsOnlyTheNewestShows)
{
    GameCharacter& holder = PawnHolder();
    const Task<> older = holder.LoadSkinAndColor(Look(17));
    Await(holder.LoadSkinAndColor(Look(12)));
    Await(older);
    EXPECT_THAT(LooksOf(holder), testing::ElementsAre("Chef"));
    EXPECT_EQ(holder.LoadedSkinId, 12);
}

TEST_F(Characters, ASkinThatFailsLeavesAScreenEmptyAndAPawnInTheFirstSkin)
{
    Service<ICharacterAssetsLoadingService>()->GetSkinDefinition(5)->PrefabAssetReference
        = AssetRef<SceneObject>("templates/Gone.json");
    CharacterParty& slot = Slot();
    Await(slot.LoadSkinAndColor(Look(1)));
    EXPECT_ANY_THROW(Await(slot.LoadSkinAndColor(Look(5))));
    EXPECT_THAT(LooksOf(slot), testing::IsEmpty());
    EXPECT_THROW(slot.LoadColor(2), InvalidOperationError);

    GameCharacter& pawn = PawnHolder();
    Await(pawn.LoadSkinAndColor(Look(5)));
    EXPECT_THAT(LooksOf(pawn), testing::ElementsAre("Plain"));
    EXPECT_THAT(TakeErrors(), testing::Not(testing::IsEmpty()));
}

TEST_F(Characters, APartyMemberDropsInOnceAndOneWhoLeavesWhileLoadingNeverShows)
{
    CharacterParty& slot = Slot();
    const auto standAfter = [&](int skin) {
        Await(slot.LoadSkinAndColor(Look(skin)));
        Step();
        const std::string state(slot.Owner().Find<Animator>()->StateName());
        StepFor(2);
        return state;
    };
    EXPECT_EQ(standAfter(3), "DropIn");
    EXPECT_EQ(standAfter(3), "Rest");
    EXPECT_EQ(standAfter(4), "ChangeSkin");

    const Task<> loading = slot.LoadSkinAndColor(Look(20));
    slot.Unload();
    Await(loading);
    Step();
    EXPECT_THAT(LooksOf(slot), testing::IsEmpty());
    EXPECT_EQ(standAfter(4), "DropIn");
}

TEST_F(Characters, TheTurntableTurnsBackThreeSecondsAfterTheLastDrag)
{
    CharacterParty& slot = Slot();
    const SceneObject& turntable = slot.Owner().At("Actor");
    slot.Rotate(-40);
    StepFor(2.5);
    slot.Rotate(-40);
    StepFor(2.5);
    EXPECT_NEAR(turntable.LocalAngles().y, 90, 0.1f);
    StepFor(1.6);
    EXPECT_NEAR(turntable.LocalAngles().y, 170, 0.1f);
}

TEST_F(Characters, WhatTheHandHoldsGoesWithItAndIsDroppedOnTheGround)
{
    GameCharacter& holder = PawnHolder();
    holder.Owner().SetPosition({4, 3, 0});
    Await(holder.LoadSkin(0));
    const ObjectRef<SceneObject> first = Build("{}");
    const ObjectRef<SceneObject> second = Build("{}");
    holder.SocketsController->Grab(*first, Vector3(0));
    Step();
    EXPECT_GT(first->Position().x, 4.4f);
    EXPECT_GT(first->Position().y, 3.2f);
    EXPECT_THAT(holder.SocketsController->Drop(), testing::ElementsAre(first));
    EXPECT_EQ(first->Position().y, 0);

    holder.SocketsController->Grab(*first, Vector3(0));
    holder.SocketsController->Grab(*second, Vector3(0));
    holder.SocketsController->DropAndDestroyFlag();
    EXPECT_FALSE(first || second);
}

} // namespace
} // namespace Kwex::Valdor
