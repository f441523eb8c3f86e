#pragma once
#include <memory>
#include <string>

enum class GoodType { Equipment = 0, Goods = 1, Other = 2 };
enum class DropPosition { Hand = 0, Head = 1, Leg = 2, Body = 3 };

// Something that can be carried.
struct BaseGood {
    GoodType type = GoodType::Equipment;
    int itemId = 0;
    std::string IconName;
    int price = 0, level = 0, maxLevel = 0;

    virtual ~BaseGood() = default;
    virtual void UseGood(int count) {}
    virtual void AddGood(int count) {}
};

// Something that can be worn.
struct Equiptment : BaseGood {
    std::string name;
    bool isDrop = false;  // it is worn
    int hp = 0, mp = 0, gg = 0;
    DropPosition dropPosition = DropPosition::Hand;
    void UpdateLeve() { ++level; }
};

// All kinds of goods, by item id.
class GoodManager {
public:
    static void AddGood(std::shared_ptr<BaseGood> good);  // unless its id is taken
    static void RemoveGood(int id);
    static void UseGood(int id, int count);
    static std::shared_ptr<BaseGood> Get(int id);  // or none
    template <class T>
    static std::shared_ptr<T> Get(int id) {
        return std::dynamic_pointer_cast<T>(Get(id));
    }
};
