#include "combat/Player.h"
#include "engine/services/Sound.h"
#include "level/drops/Drop.h"

// One piece of gold.
class Coin : public Drop {
public:
    SoundClip coinAC;
    FIELDS(coinAC)

protected:
    bool collect() override {
        Player::Instance->SetAddCoin(1);
        Sound::effects().playBeside(coinAC);
        return true;
    }
};
COMPONENT(Coin, Drop)
