/*
 * Pads the number with zeros: 42 gives "0042", 12345 stays "12345".
 */
#include "framework/http/ServiceCode.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

std::string ServiceCode::Code() const
{
    return fmt::format("{:04}", BaseCode);
}

} // namespace Kwex::Tamber
