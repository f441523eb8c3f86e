#include "sdk/KVOSDK.h"

std::unique_ptr<IUser> KVOSDK::user;
std::unique_ptr<IPush> KVOSDK::push;
std::unique_ptr<ILog> KVOSDK::log;

void KVOSDK::Init() {
    if (user) return;
    user = std::make_unique<User_Editor>();
    push = std::make_unique<Push_Editor>();
    log = std::make_unique<Log_Editor>();
}

void KVOSDK::ShowAdAndVideo(int position, AdResult resultCB) {
    if (push)
        push->ShowAdAndVideo(position, std::move(resultCB));
    else
        resultCB(false, IPush::typeAt(position), AdPlayResultCode::未知, 0);
}
