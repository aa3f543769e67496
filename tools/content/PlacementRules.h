#pragma once

namespace Orbis {

class ContentChecker;

/// Lists what no player can meet: component types that no object of the content has and no code adds, and effects that no
/// layer shows.
void AddPlacementRules(ContentChecker& checker);

} // namespace Orbis
