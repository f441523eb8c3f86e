/*
 * Checks the queue that carries text messages to components by object name and operation name.
 * Sending only stores a message, from any thread; deliver() then calls the operations, and turns
 * the text into a number where the operation takes one. Both tests end with World::reset(), so
 * that no second "Receiver" is left for the next.
 */
#include "engine/services/Messages.h"

#include <gmock/gmock.h>

#include "engine/core/World.h"

namespace engine {
namespace {

class MessageReceiver : public Component {
public:
    void OnText(const std::string& text) {
        texts.push_back(text);
        // A message sent during a delivery has to wait for the following one, or an operation that
        // answers itself could keep deliver() from ending.
        if (text == "again") Messages::send("Receiver", "OnText", "next frame");
    }
    void OnNumber(int number) { numbers.push_back(number); }
    CALLABLE(OnText, OnNumber)

    std::vector<std::string> texts;
    std::vector<int> numbers;
};
COMPONENT(MessageReceiver, Component)

TEST(MessagesTest, ReachTheNamedOperationAtTheNextDelivery) {
    MessageReceiver& receiver = World::create("Receiver").add<MessageReceiver>();
    // Joining at once fixes the order of the two sends and still uses another thread.
    std::thread([] { Messages::send("Receiver", "OnText", "again"); }).join();
    Messages::send("Receiver", "OnNumber", "7");
    EXPECT_TRUE(receiver.texts.empty());
    Messages::deliver();
    EXPECT_THAT(receiver.texts, testing::ElementsAre("again"));
    EXPECT_THAT(receiver.numbers, testing::ElementsAre(7));
    Messages::deliver();
    EXPECT_THAT(receiver.texts, testing::ElementsAre("again", "next frame"));
    World::reset();
}

TEST(MessagesTest, SayWhichMessageWasLostAndDeliverTheRest) {
    MessageReceiver& receiver = World::create("Receiver").add<MessageReceiver>();
    Messages::send("Nobody", "OnText", "");
    Messages::send("Receiver", "OnNothing", "");
    Messages::send("Receiver", "OnNumber", "seven");
    Messages::send("Receiver", "OnNumber", "8");
    testing::internal::CaptureStderr();
    Messages::deliver();
    std::string log = testing::internal::GetCapturedStderr();
    // Each loss has its own cause: no such object, no such operation, and a text that is no
    // number. None may stop the 8 that follows them.
    for (const char* part : {"Nobody", "OnNothing", "seven"})
        EXPECT_THAT(log, testing::HasSubstr(part));
    EXPECT_THAT(receiver.numbers, testing::ElementsAre(8));
    World::reset();
}

}  // namespace
}  // namespace engine
