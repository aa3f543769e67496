// In every program that may open a window, as `./test --threads` looks at all of them. No other build calls this.
#if __has_feature(thread_sanitizer)

/// Both libraries are compiled without the sanitizer: Xlib unlocks a connection twice when it fails, and how the driver's threads
/// wait for each other can't be seen.
extern "C" const char* __tsan_default_suppressions() // NOLINT(bugprone-reserved-identifier)
{
    return "mutex:libX11.so\nrace:swrast_dri.so\n";
}

#endif
