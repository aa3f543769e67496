#pragma once
#include "framework/Tamber.h"

#include <string>

/// How this device names itself to web servers.
namespace Kwex::Tamber::UserAgentAccessor {

std::string GetHttpUserAgent();

/// That of its browser, under which the web view asks for its pages.
std::string GetDefaultUserAgent();

} // namespace Kwex::Tamber::UserAgentAccessor
