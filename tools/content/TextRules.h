#pragma once

namespace Orbis {
class ContentChecker;
}

namespace Kwex::Tamber {

/// A label with a key repeats the English text of that key, as it shows its own until the texts are loaded.
void AddTextRules(Orbis::ContentChecker& checker);

} // namespace Kwex::Tamber
