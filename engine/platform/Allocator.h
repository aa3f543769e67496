#pragma once

namespace Orbis::Allocator {

/// A driver that draws in software takes and frees megabytes in each frame. The allocator would hand them back to the system
/// each time, which can double a frame's time. From now on it keeps them.
void KeepFreedMemory();

/// Takes some milliseconds: for a moment when much has just gone, and nobody looks at the clock.
void GiveBackFreedMemory();

} // namespace Orbis::Allocator
