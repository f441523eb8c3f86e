#pragma once
#include <string>
#include <type_traits>

#include "data/LPlayerUtils.h"
#include "engine/services/Preferences.h"
#include "framework/Clock.h"

// Values that live in the store itself and not in the save: each read asks the store, each write is in it at
// once. They are used like plain fields: `data->BossChangeNum = data->BossChangeNum - 1`.

// How a kind of store keeps texts and whole numbers.
struct PlainStore {
    static int getInt(const std::string& key, int otherwise) {
        return engine::Preferences::getInt(key, otherwise);
    }
    static void setInt(const std::string& key, int value) { engine::Preferences::setInt(key, value); }
    static std::string getText(const std::string& key) { return engine::Preferences::getText(key); }
    static void setText(const std::string& key, const std::string& value) {
        engine::Preferences::setText(key, value);
    }
};
struct DeviceStore {
    static int getInt(const std::string& key, int otherwise) { return LPlayerUtils::GetInt(key, otherwise); }
    static void setInt(const std::string& key, int value) { LPlayerUtils::Save(key, value); }
    static std::string getText(const std::string& key) { return LPlayerUtils::GetString(key, ""); }
    static void setText(const std::string& key, const std::string& value) { LPlayerUtils::Save(key, value); }
};
// Values that start again each day, also while the game runs.
void checkNewDay();
template <class Store>
struct Daily : Store {
    static int getInt(const std::string& key, int otherwise) {
        checkNewDay();
        return Store::getInt(key, otherwise);
    }
    static void setInt(const std::string& key, int value) {
        checkNewDay();
        Store::setInt(key, value);
    }
};
using DailyStore = Daily<DeviceStore>;

// T: int, bool or DateTime.
template <class T, class Store = PlainStore>
class Stored {
public:
    explicit Stored(std::string key, T otherwise = {}) : key_(std::move(key)), otherwise_(otherwise) {}
    Stored(Stored&&) = default;

    operator T() const {
        if constexpr (std::is_same_v<T, DateTime>)
            return DateTime::parse(Store::getText(key_)).value_or(otherwise_);
        else if constexpr (std::is_same_v<T, bool>)
            return Store::getInt(key_, otherwise_) == 1;
        else
            return Store::getInt(key_, otherwise_);
    }
    Stored& operator=(T value) {
        if constexpr (std::is_same_v<T, DateTime>)
            Store::setText(key_, value.text());
        else
            Store::setInt(key_, value);
        return *this;
    }
    Stored& operator=(const Stored& other) { return *this = T(other); }
    Stored& operator+=(T more) { return *this = T(*this) + more; }
    Stored& operator-=(T less) { return *this = T(*this) - less; }

private:
    std::string key_;
    T otherwise_;
};
