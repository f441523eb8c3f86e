/*
 * Keeps the four services and forwards the game's calls to them. Init fills them with the built-in
 * answers unless a user service is already there. The calls here check their service first, and
 * where it is absent those with a callback still report failure through it, so that a waiting
 * caller goes on.
 */
#include "sdk/KVOSDK.h"

#include "data/Numbers.h"
#include "engine/services/Preferences.h"
#include "framework/Clock.h"
#include "sdk/LLog.h"
#include "sdk/SDKMessage.h"

std::unique_ptr<IUser> KVOSDK::user;
std::unique_ptr<IPush> KVOSDK::push;
std::unique_ptr<ILog> KVOSDK::log;
std::unique_ptr<IAnaly> KVOSDK::analys;

constexpr auto firstOpenDay = "first_open_day_";

// Unpadded, as in "2024_3_7", so two days can be compared for equality but not sorted as text.
static std::string today() {
    DateTime now = Clock::now();
    return fmt::format("{}_{}_{}", now.year, now.month, now.day);
}

void KVOSDK::Init() {
    // Written only when missing, so later starts keep the first day. It stands before the early
    // return so that the day is saved even when the services were set beforehand.
    if (!engine::Preferences::has(firstOpenDay)) engine::Preferences::setText(firstOpenDay, today());
    // Only this one is tested: whoever puts other services in place before Init must set user too,
    // or all four are replaced.
    if (user) return;
    user = std::make_unique<User_Editor>();
    push = std::make_unique<IPush>();
    log = std::make_unique<ILog>();
    analys = std::make_unique<IAnaly>();
}

bool KVOSDK::isFirstOpenDay() {
    return engine::Preferences::getText(firstOpenDay) == today();
}

// ---------------------------------------------------------------- adverts

void KVOSDK::ShowAdAndVideo(int position, AdResult resultCB) {
    if (push)
        push->ShowAdAndVideo(position, std::move(resultCB));
    else
        resultCB(false, IPush::typeAt(position), AdPlayResultCode::未知, 0);
}

void KVOSDK::checkIsVideoReady(engine::Action<bool> callback) {
    if (push)
        push->isVideoReady(std::move(callback));
    else
        callback(false);
}

void KVOSDK::checkIsScreenAdReady(int position, engine::Action<bool> callback) {
    if (push)
        push->isAdReady(position, std::move(callback));
    else
        callback(false);
}

std::vector<int> KVOSDK::getVideoDisplayPosInfo() {
    std::vector<int> positions;
    if (!push) return positions;
    // Text that is no list gives no positions, and an entry that is no whole number is skipped:
    // "-1", "x", "-4" yields -1 and -4.
    for (const std::string& text :
         SDKMessage::ParseList(push->getVideoPosInfo()).value_or(std::vector<std::string>()))
        if (std::optional<int> position = readWholeNumber(text)) positions.push_back(*position);
    return positions;
}

void KVOSDK::ShowBanner(int position, const std::string& colour, bool isBottom,
                        engine::Action<bool> callback) {
    if (push)
        push->ShowBanner(position, colour, isBottom, std::move(callback));
    else
        callback(false);
}

// ---------------------------------------------------------------- analytics

void KVOSDK::SendGPLog(const std::string& category, const std::string& action, const std::string& label) {
    if (analys) analys->SendLog(category, action, label);
}

void KVOSDK::SendStreamEvent(const std::string& eventName, const std::string& param,
                             const std::string& newUserEvent) {
    // Logged ahead of the check, so the event can be traced even without an analytics service.
    LLog::d(fmt::format("SendStreamEvent:{}, {}, {}", eventName, param, newUserEvent));
    if (analys) analys->SendStreamEvent(eventName, param, newUserEvent);
}
