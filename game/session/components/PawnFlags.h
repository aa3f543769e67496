/*
 * Gives a pawn two sets of bits and the operators to combine, mask and invert them. Scoped enums
 * have no such operators of their own, so the templates go through BitsOf to the underlying
 * integer and cast the result back. The PawnFlags concept admits just these two enums, so other
 * enums in the namespace don't turn into bit sets by accident.
 */
#pragma once
#include <concepts>
#include <cstdint>
#include <type_traits>

namespace Kwex::Valdor {

/// What a pawn is doing, as bits.
enum class AnimationType : std::uint16_t {
    Grounded = 1 << 0,
    Airborne = 1 << 1,
    Dashing = 1 << 2,
    Teleporting = 1 << 3,
    IsDizzy = 1 << 4,
    Diving = 1 << 5,
    Knockdown = 1 << 6,
    Unused = 1 << 7,
    CtfAnswering = 1 << 8,
    CtfDiscarded = 1 << 9,
    CtfCorrect = 1 << 10,
    CtfWrong = 1 << 11,
    CtfNone = 1 << 12,
    Thinking = 1 << 13,
};

/// The effects that a pawn shows, as bits. `None` is a bit like the others; no bit at all is `EcsVfxType{}`.
enum class EcsVfxType : std::uint64_t {
    Respawn = 1ULL << 0,
    KnockbackImpact = 1ULL << 1,
    DeathShock = 1ULL << 2,
    DeathDrown = 1ULL << 3,
    DeathAcid = 1ULL << 4,
    DeathFallCloud = 1ULL << 5,
    DeathSnakePoof = 1ULL << 6,
    DeathJkpCapture = 1ULL << 7,
    Answering = 1ULL << 8,
    BumperJump = 1ULL << 9,
    CannonLoadNeutral = 1ULL << 10,
    CannonLoadCorrect = 1ULL << 11,
    CannonLoadWrong = 1ULL << 12,
    CannonFireCorrect = 1ULL << 13,
    CannonFireWrong = 1ULL << 14,
    InWater = 1ULL << 15,
    InMud = 1ULL << 16,
    InJelly = 1ULL << 17,
    SpeedBoost = 1ULL << 18,
    TeleportFast = 1ULL << 19,
    TeleportCorrect = 1ULL << 20,
    TeleportWrong = 1ULL << 21,
    Stun = 1ULL << 22,
    Dash = 1ULL << 23,
    VictoryCheer = 1ULL << 24,
    GrassAppear = 1ULL << 25,
    GrassDisappear = 1ULL << 26,
    GrassGoSemitransparent = 1ULL << 27,
    FlagGet = 1ULL << 28,
    FlagDeliver = 1ULL << 29,
    Knockdown = 1ULL << 30,
    IceSlip = 1ULL << 31,
    // Needs the 64-bit underlying type and the ULL literal: a plain 1 << 32 would shift past the
    // width of a 32-bit int.
    SkillInvulnerable = 1ULL << 32,
    None = 1ULL << 33,
};

template <class T>
concept PawnFlags = std::same_as<T, AnimationType> || std::same_as<T, EcsVfxType>;

template <PawnFlags T>
constexpr std::underlying_type_t<T> BitsOf(T flags)
{
    return static_cast<std::underlying_type_t<T>>(flags);
}

template <PawnFlags T>
constexpr T operator|(T a, T b)
{
    return static_cast<T>(BitsOf(a) | BitsOf(b));
}

template <PawnFlags T>
constexpr T operator&(T a, T b)
{
    return static_cast<T>(BitsOf(a) & BitsOf(b));
}

template <PawnFlags T>
constexpr T operator~(T flags)
{
    // For AnimationType the bits are promoted to int first, and the cast cuts the result back to
    // 16: ~Grounded gives 0xFFFE, which also sets bits that have no name.
    return static_cast<T>(~BitsOf(flags));
}

template <PawnFlags T>
constexpr T& operator|=(T& a, T b)
{
    return a = a | b;
}

template <PawnFlags T>
constexpr T& operator&=(T& a, T b)
{
    return a = a & b;
}

/// Whether all of `wanted` are set.
template <PawnFlags T>
constexpr bool HasFlag(T flags, T wanted)
{
    // Grounded | Dashing is 5; asked for Grounded | Airborne, which is 3, 5 & 3 gives 1, so the
    // answer is false. An empty `wanted` is found in any value.
    return (flags & wanted) == wanted;
}

} // namespace Kwex::Valdor
