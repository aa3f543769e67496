#pragma once

#include "backend/data/Vocabulary.h"

#include <deque>
#include <map>

namespace Kwex::Backend {

/// What came in, by call or hub method, so that a test can ask what the game really sent. Only the latest are kept.
class Traffic {
public:
    /// Credentials among the fields are replaced by "(hidden)".
    void Record(const std::string& name, json::value fields);

    int Count(const std::string& name) const;
    json::array Latest(const std::string& name) const;

private:
    struct History {
        int Count = 0;
        std::deque<json::value> Latest;
    };

    std::map<std::string, History> ByName;
};

} // namespace Kwex::Backend
