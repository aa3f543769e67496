#pragma once
#include "engine/base/Errors.h"
#include "engine/base/Maths.h"
#include "game/session/Words.h"

namespace Kwex::Valdor {

/// How a bounded number is packed into one to four bytes. Both ways compute in doubles, and packing truncates.
struct Quantization {
    constexpr Quantization(int bytes, double min, double max)
        : Bytes(bytes >= 1 && bytes <= 4 ? bytes : throw ArgumentError("Resolução de quantização inválida")), Min(min), Max(max)
    {
    }

    bool Holds(double value) const { return value >= Min && value <= Max; }
    double GetQuantum() const { return (Max - Min) / static_cast<double>((1ULL << (8 * Bytes)) - 1); }

    /// Throws outside the range.
    std::uint32_t Quantize(double value) const;
    double Dequantize(std::uint32_t steps) const { return GetQuantum() * steps + Min; }

    void Write(FieldWriter& packet, float value) const;
    float Read(FieldReader& packet) const;

    int Bytes;
    double Min;
    double Max;
};

/// The same for the three parts of a vector.
struct VectorQuantization {
    bool Holds(Vector3 value) const { return X.Holds(value.x) && Y.Holds(value.y) && Z.Holds(value.z); }
    void Write(FieldWriter& packet, Vector3 value) const;
    Vector3 Read(FieldReader& packet) const;

    Quantization X;
    Quantization Y;
    Quantization Z;
};

namespace Quantized {

inline constexpr VectorQuantization Position{{2, -1024, 1024}, {2, -256, 256}, {2, -1024, 1024}};
inline constexpr VectorQuantization Velocity{{1, -40, 40}, {1, -40, 40}, {1, -40, 40}};
inline constexpr Quantization Radians{1, 0, 6.2831855f}; // a full turn in single precision, as the server has it
inline constexpr Quantization Share{1, 0, 1};

} // namespace Quantized

} // namespace Kwex::Valdor
