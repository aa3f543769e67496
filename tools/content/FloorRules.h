#pragma once
namespace Orbis {

class ContentChecker;

/// What the courses of the letter floor must share with the server's boards, and those of the pattern tiles with a turn's hints.
void AddFloorRules(ContentChecker& checker);

} // namespace Orbis
