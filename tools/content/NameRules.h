#pragma once

namespace Orbis {

class ContentChecker;

/// Knows what is in use without being an asset of the game's: toys, scores, and the worlds of the backend's pictures.
void AddNameRules(ContentChecker& checker);

} // namespace Orbis
