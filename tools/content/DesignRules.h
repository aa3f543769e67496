#pragma once

namespace Orbis {
class ContentChecker;
}

namespace Kwex::Tamber {

/// An unknown layout or preset fails silently in the running game, so every name in files and code is checked here.
void AddDesignRules(Orbis::ContentChecker& checker);

} // namespace Kwex::Tamber
