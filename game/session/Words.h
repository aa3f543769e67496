#pragma once
#include "game/domain/Record.h"

namespace Kwex::Realtime {
class BaseComponent;
class BaseSystem;
class EcsRegistry;
class Entity;
class FieldReader;
class FieldWriter;
class IOutputPacket;
class PacketQueue;
class PacketReader;
class PacketWriter;
enum class PacketType : std::uint8_t;
} // namespace Kwex::Realtime

// What a round's session is written in. Its components live in Ecs, as their names are short: Ecs::Player, Ecs::Index.
namespace Kwex::Valdor {

using Realtime::BaseComponent;
using Realtime::BaseSystem;
using Realtime::EcsRegistry;
using Realtime::Entity;
using Realtime::FieldReader;
using Realtime::FieldWriter;
using Realtime::IOutputPacket;
using Realtime::PacketQueue;
using Realtime::PacketReader;
using Realtime::PacketType;
using Realtime::PacketWriter;

} // namespace Kwex::Valdor
