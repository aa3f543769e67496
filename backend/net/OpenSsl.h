#pragma once

#include <memory>
#include <stdexcept>
#include <string>

namespace Kwex::Backend {

inline void CheckOpenSsl(bool succeeded, const char* what)
{
    if (!succeeded)
        throw std::runtime_error(std::string("OpenSSL couldn't ") + what + ".");
}

template <class T>
using Owned = std::unique_ptr<T, void (*)(T*)>;

template <class T>
Owned<T> Own(T* made, void (*free)(T*), const char* what)
{
    CheckOpenSsl(made != nullptr, what);
    return {made, free};
}

} // namespace Kwex::Backend
