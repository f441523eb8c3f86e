/*
 * Prepares the scene of the chosen level and keeps the heroes and companion pets that play in it.
 * Enabling it shows the chosen building, takes over that entry's places and, if the game already
 * runs, begins the opening; the hero enters later through InitPlayer. Main hero and partner are
 * two Players who hand each other one place. Player::Instance, CurIsUsePlayer and LevelManger's
 * CurIsUsePet all tell who is in control, so a change of hero has to keep them in step. Companion
 * pets are created at their first call and found again by their team place.
 */
#include "level/GameSceneManager.h"

#include "battle_ui/GamePanel.h"
#include "combat/PlaceOfPet.h"
#include "combat/Player.h"
#include "combat/PlayerManager.h"
#include "data/DataManager.h"
#include "enemies/Enemy.h"
#include "engine/animation/Tween.h"
#include "engine/draw/Mesh.h"
#include "framework/start/GameManager.h"
#include "level/CinemaMgr.h"
#include "level/LevelManger.h"
#include "level/StoryDialogMgr.h"
#include "pets/Pet.h"

COMPONENT(GameSceneManager, Component)

Ref<GameSceneManager> GameSceneManager::Instance;

void GameSceneManager::wake() {
    Instance = this;
}

void GameSceneManager::enable() {
    // Must come before SetSceneBuildings, which may call GameStart: that does nothing while this
    // flag is set.
    isStartGame = false;
    SetSceneBuildings();
}

// ---------------------------------------------------------------- the start

void GameSceneManager::SetSceneBuildings() {
    nowPlayer = nowPet = nullptr;
    CurIsUsePlayer = true;

    const DataManager& data = *DataManager::Instance;
    // The door decides for both: without it the second object stays as it is.
    if (!data.isHavePet() && guidePetDoor) {
        if (guidePetPeiYangCao) guidePetPeiYangCao->setActive(true);
        guidePetDoor->setActive(true);
    }

    bool isDungeon = data.selectChapterMode == BossDungeon || data.selectChapterMode == GoldDungeon;
    // A test goes before everything else, even a dungeon. In the two dungeon modes each entry
    // counts as chosen, whatever its level.
    auto isChosen = [&](const SceneBuilding& entry) {
        return isTest ? entry.levelId == levelId : isDungeon || entry.levelId == data.selectChapterI;
    };
    // Levels may share a building: all others are hidden first.
    for (const SceneBuilding& entry : sceneBuildings)
        if (!isChosen(entry)) entry.building->setActive(false);
    // If levels 4 and 5 share a building and 4 is chosen, the pass above hides it for 5 and this
    // one shows it again. In a single pass the entry of 5 would hide it last.
    for (const SceneBuilding& entry : sceneBuildings) {
        if (!isChosen(entry)) continue;
        entry.building->setActive(true);
        // When several entries are chosen, the places of the last one remain.
        playerBitthPoint = entry.BitthPoint;
        cinemaMgr = entry.cinemaMgr;
        cinemaMgrInGame = entry.cinemaMgrInGame;
        DoorTFs = entry.DoorTFs;
    }
    // Both managers may be absent here, but InstatiateRole and createHero can't do without them.
    if (LevelManger::Instance) LevelManger::Instance->doorTFs = DoorTFs;
    if (PlayerManager::Instance)
        for (int pet : data.curPetArray)
            PlayerManager::Instance->preparePet(pet);
    if (GameManager::gamestate == GameState::GameRun) GameStart();
}

void GameSceneManager::GameStart() {
    // Without an opening the flag stays unset. With one, later calls do nothing until enable
    // clears it.
    if (!cinemaMgr || isStartGame) return;
    isStartGame = true;
    cinemaMgr->setActive(true);
    // One that the player has seen is over at once.
    const bool isKnown =
        StoryDialogMgr::self && !StoryDialogMgr::self->openings.insert(cinemaMgr->name()).second;
    // The insert above both asks and remembers: its second value is false for a name that was in
    // the set already. Without a StoryDialogMgr nothing is remembered, and the opening isn't cut
    // short.
    if (isKnown) cinemaMgr->get<CinemaMgr>()->QuitCG();
}

void GameSceneManager::InitPlayer() {
    DataManager& data = *DataManager::Instance;
    // Below 0 no level is chosen. Hero 0 is written to curPlayerI, not just passed on, because
    // ChangePlayerOrPet reads it there when it has to create the main hero.
    if (data.selectChapterI < 0) data.curPlayerI = 0;
    InstatiateRole(data.curPlayerI);
}

void GameSceneManager::InstatiateRole(int hero) {
    LevelManger& manager = *LevelManger::Instance;
    const LevelInfor* level = manager.playedLevel();
    vec3 place = playerBitthPoint->position();
    // Such a level begins with the partner, and the argument is not used. The main hero is then
    // created at the first change, from curPlayerI. A team without a partner begins in the usual
    // way.
    if (level && level->bePlayerOnPet && hasPartner()) {
        constexpr float behind = 1;
        CurIsUsePlayer = false;
        manager.CurIsUsePet = manager.HaveUsePetAttack = true;
        // With a birth point at z 10 the partner appears at z 9.
        createPartner(place - vec3(0, 0, behind));
    } else {
        nowPlayer = createHero(hero, place);
    }
    // The partner's shift is along z only, so this x holds for whoever has entered.
    manager.InitLayerX(playerBitthPoint->position().x);
}

// He has control when this returns.
Ref<Player> GameSceneManager::createHero(int hero, const vec3& place) const {
    // The new hero is read back from Player::Instance, which he takes as he wakes. A caller who
    // still needs the former one must hold him before this call. He faces as the birth point does,
    // so those who put him in another's place turn him afterwards.
    PlayerManager::Instance->roleTemplate(hero).createAt(place, playerBitthPoint->rotation());
    return Player::Instance;
}

// ---------------------------------------------------------------- main hero and partner

// He leaps back out of the picture, while the other one comes down into it.
static void fallBack(const Player& leaving) {
    constexpr float leapTm = 0.5f;                   // seconds
    constexpr vec3 top{0, 3, -2.4f}, end{0, 9, -7};  // from where he stood, seen along his look
    const Object& hero = leaving.object();
    Object& picture = World::create("leaving");
    // An object of its own, so that the leap goes on when the hero's object is made inactive. It
    // destroys itself at the end of its way.
    picture.setPosition(hero.position());
    picture.add<Snapshot>().take(leaving.animator->object());
    // A hero at the origin who isn't turned passes (0, 3, -2.4) and ends at (0, 9, -7). As toWorld
    // turns the points with him, the leap goes backwards whichever way he looks.
    Tweens::along(picture, {.points = {hero.toWorld(top), hero.toWorld(end)}}, leapTm)
        .ease(Ease::Linear)
        .onDone(Action<>(&picture, [&picture] { picture.destroy(); }));
}

// The one in control leaves, the other takes his place.
static void replace(Player& leaving, Player& coming) {
    Player::Instance = leaving;  // one who has just come took control as he woke: now this one's state ends
    leaving.CloseRoll();
    leaving.HideTimeReduce();
    leaving.InitSpecialAttack();

    coming.object().setPosition(leaving.object().position());
    coming.ChangeRotation(leaving.isLookRight);
    coming.moveMode = leaving.moveMode;  // the road says where one walks
    coming.vehicle = leaving.vehicle;    // a ride goes on with him
    coming.isOnVehicle = leaving.isOnVehicle;
    leaving.ChangeAllEffect();
    // Before he is made inactive, so that the picture shows him as he stood.
    fallBack(leaving);
    // He is kept, not destroyed: his hit points are still there when he comes back or when
    // isOtherHeroAlive asks.
    leaving.object().setActive(false);
    // Set before the activation, so that whatever runs then finds the new hero in control.
    Player::Instance = coming;
    coming.object().setActive(true);
    if (!coming.isSwordShow) coming.SetShowSword(true);

    // A platform goes on carrying whoever stands on it.
    coming.isOnMovePlane = leaving.isOnMovePlane;
    // Off a platform this is null, and the null goes on to effectParent and setParent below. An
    // old platform that the newcomer remembers can't hold him.
    coming.movePlaneTF = leaving.isOnMovePlane ? leaving.movePlaneTF : nullptr;
    coming.effectParent = coming.movePlaneTF;
    leaving.effectParent = nullptr;
    coming.object().setParent(coming.movePlaneTF);
}

Ref<Player> GameSceneManager::otherHero() {
    if (!Instance) return {};
    return LevelManger::Instance->CurIsUsePet ? Instance->nowPlayer : Instance->nowPet;
}

bool GameSceneManager::isOtherHeroAlive() {
    if (!Instance) return false;
    // One who has been in the level is judged by his hit points.
    if (Ref<Player> other = otherHero()) return other->curHp > 0;
    // Here the other one hasn't been created. If the partner is in control, that is the main hero,
    // who can still come; otherwise it is the partner, who must be in the team.
    return LevelManger::Instance->CurIsUsePet || hasPartner();
}

bool GameSceneManager::hasPartner() {
    // Place 1 of the array is the partner's, and a negative number means that it is empty: {0, 2}
    // has hero 2 as partner, {0, -1} has none.
    return DataManager::Instance->curPlayerArray[1] >= 0 && !LevelManger::Instance->isUseAppointRole;
}

bool GameSceneManager::ChangePlayerOrPet() {
    if (!Player::Instance->isCanChangePlayer()) return false;
    LevelManger& level = *LevelManger::Instance;
    // Taken before anybody is created, since createHero moves Player::Instance on to the newcomer.
    Player& leaving = *Player::Instance;
    if (CurIsUsePlayer) {
        nowPlayer = leaving;
        // A partner who still fits the team is used again with the state he left in; otherwise a
        // new one is made where the hero stands.
        if (!isPartnerOfTeam()) createPartner(leaving.object().position());
        replace(leaving, *nowPet);
        level.HaveUsePetAttack = true;
    } else {
        nowPet = leaving;
        // Empty when the level began with the partner.
        if (!nowPlayer)
            nowPlayer = createHero(DataManager::Instance->curPlayerI, leaving.object().position());
        replace(leaving, *nowPlayer);
    }
    // Turned only after the exchange. The level's flag is the opposite: when the partner comes,
    // CurIsUsePlayer is false and CurIsUsePet is true.
    CurIsUsePlayer = !CurIsUsePlayer;
    level.CurIsUsePet = !CurIsUsePlayer;

    // Read afresh, as replace has changed it. One who was here before may still carry his old
    // speed, attack or ground tile, so these are reset.
    Player& hero = *Player::Instance;
    hero.SetMove(true);
    hero.InitSpecialAttack();
    hero.animator->setSpeed(1);
    hero.curGroundBoard = nullptr;
    level.LookAllEnemy();
    level.NoticeEnemy(false);  // the one who left may have been on his way up from a death
    level.SetEnemyBlock(false);
    GameManager::gamestate = GameState::GameRun;
    return true;
}

// The partner who was in this level comes back as he left, unless the team has changed.
bool GameSceneManager::isPartnerOfTeam() const {
    const DataManager& data = *DataManager::Instance;
    // Hero and pet must both match. A partner created as hero 2 with pet 1 no longer fits once
    // curPetI is 3.
    return nowPet && partnerHero == data.curPlayerArray[1] && partnerPet == data.curPetI;
}

void GameSceneManager::createPartner(const vec3& place) {
    const DataManager& data = *DataManager::Instance;
    // The outdated partner goes, and with him his state. The two numbers below are what
    // isPartnerOfTeam compares at the next change.
    if (nowPet) nowPet->object().destroy();
    partnerHero = data.curPlayerArray[1];
    partnerPet = data.curPetI;
    nowPet = createHero(partnerHero, place);
}

void GameSceneManager::SetQte() {
    if (CurIsUsePlayer) return;
    if (UIManager::panelGame) UIManager::panelGame->SetChangePlayer(false);
    isMustRecoverToPet = CurIsUsePlayer;  // he may have been in the middle of something
}

void GameSceneManager::setFatalSkill() {
    Player::Instance->SetFatalSkill();
}

// ---------------------------------------------------------------- trials

void GameSceneManager::ChangePlayer(const AppointRoleProperty& lent) {
    Player& before = *Player::Instance;
    before.CloseRoll();
    before.HideTimeReduce();
    before.InitSpecialAttack();
    before.object().setActive(false);  // what he was doing ends while he is still in control
    LevelManger& manager = *LevelManger::Instance;
    // From here on hasPartner is false.
    manager.isUseAppointRole = true;
    manager.AppointRolePropertys = lent;
    DataManager::Instance->curPlayerI = lent.RoleID;
    // He comes alone, whoever of the team was in control.
    for (const Ref<Player>& other : {nowPlayer, nowPet})
        if (other && other != &before) other->object().destroy();
    CurIsUsePlayer = true;
    manager.CurIsUsePet = false;

    nowPlayer = createHero(lent.RoleID, before.object().position());
    nowPlayer->ChangeRotation(before.isLookRight);
    // Last, because his place and look are read above. The loop spares him for the same reason.
    before.object().destroy();
    manager.LookAllEnemy();
}

bool GameSceneManager::GetIsCanTemUse(int playerI) const {
    const DataManager& data = *DataManager::Instance;
    const SavePlayer& hero = data._savePlayers.at(size_t(playerI));
    // Owning a hero doesn't rule out a trial; owning him while he is also the current one does. So
    // an owned hero 2 may be offered while hero 0 is chosen, if isUse isn't set and the pack isn't
    // bought.
    return !data.isBuyQuanJueSeLiBao && !(hero.isHave && data.curPlayerI == playerI) && !hero.isUse;
}

// ---------------------------------------------------------------- rebirth

vec3 GameSceneManager::GetNearRebirthPos() const {
    // Only z counts, the way along the level.
    float hero = Player::Instance->object().position().z;
    Ref<Object> chosen = listReBirthPos.empty() ? playerBitthPoint : listReBirthPos[0];
    for (const Ref<Object>& point : listReBirthPos) {
        float least = chosen->position().z, z = point->position().z;
        // The choice moves on only while it lies before the hero and the next point is nearer.
        // With points at 0, 20 and 50, a hero at 33 gets 20, and one at 45 gets 50. Once the
        // choice lies at or beyond him it stays, so the list has to follow the road.
        if (least < hero && std::abs(z - hero) < std::abs(least - hero)) chosen = point;
    }
    return chosen->position();
}

// ---------------------------------------------------------------- companion pets

void GameSceneManager::InstatiatePet(int num) {
    const DataManager& data = *DataManager::Instance;
    const Player& leader = *Player::Instance;
    const vec3 place = placeOfPet(leader, num);
    for (const Ref<Pet>& pet : listGamePet) {
        if (!pet || pet->curArrayIndex != num) continue;
        // A dead pet keeps its place: it can't be called again, and no second one is created for
        // it.
        if (pet->beDead()) return;
        curPet = pet->object();
        curPet->setActive(true);
        curPet->setPosition(place);
        // Only one that was going back has to enter again; the others keep their state.
        if (pet->stateType == PlayerStateType::ComeBack) pet->SetAnimation(PlayerStateType::ComeIn);
        return;
    }
    int id = data.curPetArray.at(size_t(num));
    // A negative number is an empty place in the team.
    if (id < 0) {
        data.showToast("NO_TAKE_PET");
        return;
    }

    // In a locked room it comes to an enemy, else between the hero and its own place.
    const LevelManger& level = *LevelManger::Instance;
    float z;
    if (level.isInAttackRoom && data.selectChapterMode != BossDungeon) {
        // In a locked room without enemies no pet comes. The BossDungeon uses the other way even
        // when locked.
        if (level.LevelEnemys.empty()) return;
        z = level.LevelEnemys[0]->object().position().z;
    } else {
        // The first pet starts between the hero and its place, a later one between the place
        // before it and its own. For num 1, with those places at z 4 and 2, z lies from 2 to 4.
        const Object& before = num == 0 ? leader.object() : *leader.PetTF[size_t(num - 1)];
        auto [low, high] = std::minmax({before.position().z, place.z});
        z = Random::range(low, high);
    }
    const auto& templates = PlayerManager::Instance->petPrefabs;
    if (id >= int(templates.size())) return Log::error("PlayerManager: petPrefabs has no pet {}", id);
    Ref<Object> created = templates[size_t(id)].createAt({place.x, place.y, z}, leader.object().rotation());
    Ref<Pet> pet = created ? created->get<Pet>() : Ref<Pet>();
    // Without a Pet component nothing is noted, and curPet stays the one called before.
    if (!pet) return;
    curPet = created;
    // The search at the top finds the pet by this number at the next call.
    pet->curArrayIndex = num;
    listGamePet.push_back(pet);
}

bool GameSceneManager::checkIsFollowPet(int num) const {
    // Also true for a pet that is inactive or dead by now.
    return std::any_of(listGamePet.begin(), listGamePet.end(),
                       [=](const Ref<Pet>& pet) { return pet && pet->curArrayIndex == num; });
}

Ref<Pet> GameSceneManager::getFollowPet(int petId) const {
    // The id is looked up through the pet's team place. With {4, 7, -1} the pet of place 1 answers
    // to 7, and if that entry changes during the level, to the new id.
    const DataManager& data = *DataManager::Instance;
    for (const Ref<Pet>& pet : listGamePet)
        if (pet && data.curPetArray.at(size_t(pet->curArrayIndex)) == petId) return pet;
    return {};
}

Ref<Pet> GameSceneManager::getFollowPet() const {
    return getFollowPet(DataManager::Instance->curPetI);
}
