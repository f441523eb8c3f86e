#pragma once
#include "enemies/ride/FlyShootEnemy.h"

// Has the flyers of a squad dip and climb together, once all of them have arrived. It lives as long as one of
// them does.
class FlyManager : public Component {
public:
    static inline Ref<FlyManager> mInstance;  // none without a squad
    static FlyManager& ofSquad();             // made for its first member

    void Register(FlyShootEnemy& flyer, int toCome);  // and how many members come after it
    void UnRegister(FlyShootEnemy& flyer);

    void frame() override;

private:
    void NoticeAll();  // they dip, or climb back

    std::vector<Ref<FlyShootEnemy>> flyShootEnemies;
    int enemyCount = 0;             // the squad's living members, with those to come
    bool isSet = false;             // it has taken over the first member's times:
    float stayTargetTime = 0;       // seconds that they hover at their height,
    float liftTime = 0;             // and that a dip or climb takes
    bool isCanThink = false;        // all members are there,
    bool isAllReachTarget = false;  // and at their places
    float thinkCD = 0.1f;           // seconds until it looks for that again
    float curStayTargetTime = 0;    // seconds until the next dip or climb
    bool isCurUp = false;           // the last one was a dip
};
