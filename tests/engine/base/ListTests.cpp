/*
 * Checks that ToIndexDictionary maps the key of each item to its position, and refuses a list
 * where two items share a key.
 */
#include "engine/base/Lists.h"

#include <gmock/gmock.h>

namespace Orbis {
namespace {

TEST(Lists, AnIndexOfAListTakesEachKeyOnce)
{
    const std::vector<std::string> words{"one", "three", "fifteen"};
    EXPECT_THAT(ToIndexDictionary(words, &std::string::size),
        testing::ElementsAre(testing::Pair(3, 0), testing::Pair(5, 1), testing::Pair(7, 2)));
    EXPECT_THROW(ToIndexDictionary(std::vector<std::string>{"one", "two"}, &std::string::size), ArgumentError);
}

} // namespace
} // namespace Orbis
