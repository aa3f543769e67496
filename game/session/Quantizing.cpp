/*
 * Packs bounded numbers into a few bytes and back. Writing counts the whole steps above the
 * minimum and sends that count low byte first; reading rebuilds the count and scales it up again,
 * so a round trip may lose up to about one step.
 */
#include "game/session/Quantizing.h"

#include "realtime/protocol/FieldWriter.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

std::uint32_t Quantization::Quantize(double value) const
{
    // NaN fails both comparisons in Holds, so it throws here as well.
    if (!Holds(value))
        throw InvalidOperationError(fmt::format(R"(Valor "{}" fora dos limites de quantização.)", value));
    // One byte over 0 to 1 has steps of 1/255: 0.5 gives 127.5, is cut to 127 and reads back as
    // about 0.498.
    return static_cast<std::uint32_t>((value - Min) / GetQuantum());
}

void Quantization::Write(FieldWriter& packet, float value) const
{
    const std::uint32_t steps = Quantize(value);
    for (int place = 0; place < Bytes; place++)
        packet.WriteByte(static_cast<std::uint8_t>(steps >> (8 * place)));
}

float Quantization::Read(FieldReader& packet) const
{
    std::uint32_t steps = 0;
    int shift = 0;
    // Widened to 32 unsigned bits before the shift, so a fourth byte moved up by 24 can't run into
    // a sign bit.
    for (const std::uint32_t byte : packet.ReadBytes(static_cast<std::size_t>(Bytes))) {
        steps |= byte << shift;
        shift += 8;
    }
    return static_cast<float>(Dequantize(steps));
}

void VectorQuantization::Write(FieldWriter& packet, Vector3 value) const
{
    X.Write(packet, value.x);
    Y.Write(packet, value.y);
    Z.Write(packet, value.z);
}

Vector3 VectorQuantization::Read(FieldReader& packet) const
{
    return {X.Read(packet), Y.Read(packet), Z.Read(packet)}; // braces keep the order
}

} // namespace Kwex::Valdor
