#pragma once
#include <cstdint>

namespace Kwex::Valdor {

/// The question or hint of one area of a course.
class ITriviaView {
public:
    virtual ~ITriviaView() = default;

    virtual void Hide(std::uint32_t playerServerId) = 0;
    virtual void Show(int section, std::uint32_t playerServerId) = 0;
};

} // namespace Kwex::Valdor
