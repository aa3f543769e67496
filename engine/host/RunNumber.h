#pragma once

namespace Orbis {

/// Which engine of this process is running, counted from 1: for what needs a look once a run. Any thread may ask.
int RunNumber();

} // namespace Orbis
