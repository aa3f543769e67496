#pragma once
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

/// For whoever builds a playfield in code. Each works on the direct children of a group.
namespace Kwex::Valdor::Arrangement {

/// The group moves to their middle, and they stay where they are.
void SetParentOnCenter(SceneObject& group);

void SortByName(SceneObject& group);

/// By x in the world alone.
void SortByPosition(SceneObject& group);

/// Hangs the end of each navigation link below its start, so that they move together.
void SetLinkTargetIntoParent(SceneObject& group);

} // namespace Kwex::Valdor::Arrangement
