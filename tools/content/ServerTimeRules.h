#pragma once

namespace Orbis {

class ContentChecker;

/// The times that only the game server keeps, but which the client counts on, are the same in both.
void AddServerTimeRules(ContentChecker& checker);

} // namespace Orbis
