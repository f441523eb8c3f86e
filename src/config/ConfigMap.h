#pragma once
#include <fmt/format.h>

#include <map>
#include <stdexcept>

// Rows of a table by number. Asking for a missing one throws a message that names the table and the numbers;
// the engine logs it for the callback that asked.
template <class Value>
class ConfigMap {
public:
    const Value& operator[](int key) const {
        if (auto found = rows_.find(key); found != rows_.end()) return found->second;
        throw std::out_of_range(fmt::format("{} has no row {}", name_, key));
    }
    const Value* find(int key) const {
        auto found = rows_.find(key);
        return found == rows_.end() ? nullptr : &found->second;
    }
    // The row of an inner map, or none.
    const auto* find(int key, int innerKey) const {
        const Value* inner = find(key);
        return inner ? inner->find(innerKey) : nullptr;
    }
    auto begin() const { return rows_.begin(); }
    auto end() const { return rows_.end(); }
    size_t size() const { return rows_.size(); }
    bool empty() const { return rows_.empty(); }

    // Keeps the first value of a key. Answers whether this one was it.
    bool add(int key, Value value) { return rows_.try_emplace(key, std::move(value)).second; }
    // The inner map of a key, made at need.
    Value& inner(int key) {
        Value& map = rows_[key];
        if (map.name_.empty()) map.name_ = fmt::format("{} {}", name_, key);
        return map;
    }
    void setName(std::string name) { name_ = std::move(name); }

private:
    template <class>
    friend class ConfigMap;
    std::map<int, Value> rows_;
    std::string name_;
};
