#pragma once

namespace Orbis {

/// The part of a change that is made in `seconds`, such that 99 % of it are made within `dampingTime`.
float Damp(float change, float dampingTime, float seconds);

/// How far a damped follower is behind after its target has gone `way` at an even pace. At a steady speed that distance is
/// the same however long the frames are, so uneven frames don't shake the picture.
float LagAfter(float lag, float way, float dampingTime, float seconds);

} // namespace Orbis
