/*
 * Reads both names from the device facts port anew at each call and keeps no copy.
 */
#include "framework/web/UserAgentAccessor.h"

#include "framework/phone/ports/DeviceFacts.h"

namespace Kwex::Tamber {

std::string UserAgentAccessor::GetHttpUserAgent()
{
    return GetPort<IDeviceFacts>()->Read().HttpUserAgent;
}

std::string UserAgentAccessor::GetDefaultUserAgent()
{
    return GetPort<IDeviceFacts>()->Read().WebUserAgent;
}

} // namespace Kwex::Tamber
