/*
 * Receives what is typed on the on-screen keyboard: characters as text, and space, backspace and
 * enter as calls of their own.
 */
#pragma once
#include "game/Valdor.h"

#include <string>

namespace Kwex::Valdor {

class IValdorKeyboardListener {
public:
    virtual ~IValdorKeyboardListener() = default;
    virtual void OnCharacterPressed(const std::string& character) = 0;
    virtual void OnSpacePressed() = 0;
    virtual void OnBackspacePressed() = 0;
    virtual void OnEnterPressed() = 0;
};

} // namespace Kwex::Valdor
