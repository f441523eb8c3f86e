/*
 * Reads an account from its JSON text; a missing field takes a default, such as -2 for userType.
 */
#include "sdk/SDKAccount.h"

#include "data/Numbers.h"
#include "sdk/SDKMessage.h"

SDKAccount SDKAccount::Parse(const std::string& text) {
    SDKMessage account = SDKMessage::Parse(text);
    return {account.tryGet("uid"), account.tryGet("nickname"),
            readWholeNumber(account.tryGet("userType")).value_or(-2), account.tryGet("changed") == "1",
            account.tryGet("archive")};
}
