#include <gtest/gtest.h>

namespace {

/// The game starts once in a process. Whoever runs this program by hand hears it before a hundred errors.
struct OneTest : testing::Environment {
    void SetUp() override {
        ASSERT_EQ(testing::UnitTest::GetInstance()->test_to_run_count(), 1)
            << "One test a process: use ctest, or choose one with --gtest_filter=NAME.";
    }
};

[[maybe_unused]] const auto* const ONE_TEST = testing::AddGlobalTestEnvironment(new OneTest);

}  // namespace
