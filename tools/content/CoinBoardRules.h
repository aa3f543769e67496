#pragma once

namespace Orbis {

class ContentChecker;

/// The board of tiles and coins has the tiles, teleporters, layouts and gates that the server counts on.
void AddCoinBoardRules(ContentChecker& checker);

} // namespace Orbis
