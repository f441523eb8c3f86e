/*
 * Pays the hero when it is taken: 1 in the gold dungeon, elsewhere what GoldWorth gives at that
 * moment.
 */
#include "combat/Player.h"
#include "data/DataManager.h"
#include "data/GoldWorth.h"
#include "engine/services/Sound.h"
#include "level/drops/Drop.h"
#include "level/LevelInfor.h"

// Gold, worth more the further the player has come.
class Coin : public Drop {
public:
    SoundClip coinAC;
    FIELDS(coinAC)

protected:
    bool collect() override {
        const bool rains = DataManager::Instance->selectChapterMode == GoldDungeon;
        Player::Instance->SetAddCoin(rains ? 1 : GoldWorth::now().coin);
        Sound::effects().playBeside(coinAC);
        // It never refuses, so take() hides it at the first try.
        return true;
    }
};
COMPONENT(Coin, Drop)
