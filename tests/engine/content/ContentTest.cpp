#include "engine/content/Checker.h"

// All files of the content folder. Their faults are the author's to mend, not the test's.
TEST(Content, IsSound) {
    for (const std::string& fault : engine::Checker::run())
        ADD_FAILURE() << fault;
}
