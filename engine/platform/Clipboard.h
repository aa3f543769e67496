#pragma once
#include "engine/host/System.h"

#include <string>

namespace Orbis {

/// The desktop's clipboard: `Engine::Get<Clipboard>()`. Without a window the engine keeps one of its own.
class Clipboard final : public System {
public:
    /// Empty if it holds no text.
    std::string Text() const;
    void SetText(std::string text);

private:
    std::string Own;
};

} // namespace Orbis
