#pragma once
#include "engine/base/Maths.h"

/// The one unseeded source, for what need not agree between clients. May be used from any thread.
namespace Orbis::Random {

/// Both ends can come.
float Range(float lowest, float highest);

/// The top never comes, unless it is the bottom.
int Range(int lowest, int top);

Vector2 InUnitCircle();
Vector3 InUnitSphere();

/// Makes the numbers that follow repeatable, so that pictures can be compared.
void Restart(unsigned seed);

} // namespace Orbis::Random
