#pragma once
#include "battle_ui/CombatWidget.h"

class Enemy;

// Says that a hit did nothing.
class Miss : public CombatWidget {
public:
    // Keys of the texts.
    std::string playerMiss, rolling;      // the hero dodged it by luck, or by a roll
    std::string enemyMiss, enemyDefense;  // an enemy did, or blocked it
    FIELDS(playerMiss, rolling, enemyMiss, enemyDefense)

    void SetInit();
    void SetInit(bool isRolling);
    void SetInit(const Enemy& enemy, int kind);  // 0: dodged, else blocked

private:
    void show(const RoleBase& role, const std::string& key);
};
