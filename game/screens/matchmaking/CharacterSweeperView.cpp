/*
 * Swaps a portrait in its frame for as long as the view runs its routine. Sweep plays the outro,
 * asks Roll for the next character, changes picture and offset, plays the intro and waits.
 * LastRoll carries the previous choice from one round to the next.
 */
#include "game/screens/matchmaking/CharacterSweeperView.h"

#include "engine/base/Random.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Sprite.h"
#include "framework/motion/KinomatorBase.h"

namespace Kwex::Valdor {

void SweeperCharacter::Describe(TypeBuilder<SweeperCharacter>& type)
{
    type.Name("Kwex.Valdor.View.SweeperCharacter");
    type.Required("CharacterSprite", &SweeperCharacter::CharacterSprite);
    type.Member("SpriteOffset", &SweeperCharacter::SpriteOffset);
}

void CharacterSweeperView::Describe(TypeBuilder<CharacterSweeperView>& type)
{
    type.Name("Kwex.Valdor.View.CharacterSweeperView");
    type.Base<Component>();
    type.Required("PortraitImage", &CharacterSweeperView::PortraitImage);
    type.Required("PortraitOffset", &CharacterSweeperView::PortraitOffset);
    type.Required("Kinomator", &CharacterSweeperView::Kinomator);
    type.Member("Characters", &CharacterSweeperView::Characters);
    type.Member("Delay", &CharacterSweeperView::Delay);
}
LIST_TYPE(CharacterSweeperView);

void CharacterSweeperView::OnStarted()
{
    // Roll needs at least one character, as it indexes the list without a check.
    if (!Characters.empty())
        StartRoutine(Sweep());
}

/// Where there is only one, it stays.
Routine CharacterSweeperView::Sweep()
{
    do {
        Kinomator->PlayAnimation(KinomationPreset::Outro);
        // Waits for the outro to finish, so the picture changes while the old portrait is out.
        co_await Seconds(Kinomator->GetAnimDuration(KinomationPreset::Outro));
        const SweeperCharacter& character = Roll();
        PortraitImage->SetSprite(character.CharacterSprite.Get());
        PortraitOffset->SetAnchoredPosition(character.SpriteOffset);
        Kinomator->PlayAnimation(KinomationPreset::Intro);
        // Counts from the start of the intro, which isn't awaited, so the intro's length is part
        // of Delay.
        co_await Seconds(Delay);
    } while (Characters.size() > 1);
}

const SweeperCharacter& CharacterSweeperView::Roll()
{
    const int count = static_cast<int>(Characters.size());
    // The later rolls add 1 to count - 1, which can't lead back to the same index. With 4
    // characters and 3 as the last roll, the results are 0, 1 or 2.
    LastRoll = LastRoll < 0 ? Random::Range(0, count) : (LastRoll + Random::Range(1, count)) % count;
    return Characters[LastRoll];
}

} // namespace Kwex::Valdor
