#pragma once

namespace Orbis {

class ContentChecker;

/// What an animator passes over in silence when the game runs: presets that code or a sequencer asks for and it lacks,
/// modals that would never open or close, and timelines that can't do what they say.
void AddMotionRules(ContentChecker& checker);

} // namespace Orbis
