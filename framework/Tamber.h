#pragma once

namespace Orbis {
struct Type;
template <class T>
class TypeBuilder;
} // namespace Orbis

/// The framework is written in the engine's words.
namespace Kwex::Tamber {
using namespace Orbis;
} // namespace Kwex::Tamber
