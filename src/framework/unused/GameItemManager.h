#pragma once
#include <map>
#include <vector>

#include "framework/Game.h"
#include "framework/unused/GoodManager.h"

// What each role carries in its bag and wears.
class GameItemManager : public Component {
public:
    static GameItemManager& Instance();  // made at first use

    using Good = std::shared_ptr<BaseGood>;
    using Worn = std::shared_ptr<Equiptment>;
    static constexpr int MaxEquitmentCount = 20;  // goods in a bag

    bool AddGoodsToPacks(const std::string& role, Good goods);  // false when the bag is full or missing
    bool RemoveGoodsInPack(const std::string& role, const Good& goods);
    // What is taken off goes into the bag.
    bool TakeoffEquitment(const std::string& role, const Worn& equiotment);
    bool DropEquitment(const std::string& role, const Worn& equiotment);
    int SaleGoods(const std::string& role, const Good& item);  // its price, 0 when it isn't in the bag
    int ScalePackgoods(const std::string& role) const;         // the price of the whole bag
    void SortPack(const std::string& role);                    // the cheapest first
    static bool EquimentUpgrade(Equiptment& equiptment);       // false at its last level

    const std::vector<Good>* getPack(const std::string& role) const;  // or none
    const std::vector<Worn>* GetRoleEquipmentList(const std::string& role) const;

    void wake() override;  // at the first start each role gets a weapon and armour

private:
    static Ref<GameItemManager> _instance;
    std::map<std::string, std::vector<Good>> PackSacks;
    std::map<std::string, std::vector<Worn>> RoleEquiList;
};
