#pragma once

namespace Orbis {

class ContentChecker;

/// The flag rounds' scenes against the server's counts.
void AddFlagRules(ContentChecker& checker);

} // namespace Orbis
