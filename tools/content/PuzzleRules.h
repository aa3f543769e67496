#pragma once
namespace Orbis {

class ContentChecker;

/// What the puzzle rounds' courses must share with what the backend deals, and their tutorials with their own settings and texts.
void AddPuzzleRules(ContentChecker& checker);

} // namespace Orbis
