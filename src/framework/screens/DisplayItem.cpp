/*
 * Builds one model at a time below its own object and hides it while a panel shades it. Init
 * removes the last model, then picks a template by kind and index; a weapon takes a detour through
 * buildWeapon, which pulls the sword out of a hero built just for that. From then on lateFrame
 * compares the model's place among the panels with what is drawn later, switches it on or off, and
 * restarts the idle pose when it reappears.
 */
#include "framework/screens/DisplayItem.h"

#include "data/DataManager.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Mesh.h"
#include "framework/UIManager.h"

COMPONENT(DisplayItem, Component)

int DisplayItem::weaponOf(int hero) {
    // For a hero not yet owned this is the last weapon in his list: 2 if he has three. An empty
    // list gives -1, which fits no sword, so arm hides them all.
    const SavePlayer& saved = DataManager::Instance->_savePlayers.at(size_t(hero));
    return saved.isHave ? saved.weaponI : int(saved.saveWeapons.size()) - 1;
}

// Counts up from Sword0 until a number is missing, so the swords of a figure must be numbered
// without gaps.
static void arm(const Object& figure, int weapon) {
    for (int i = 0; Ref<Object> one = figure.descendant(fmt::format("Sword{}", i)); ++i)
        one->setActive(i == weapon);
}

void DisplayItem::Init(int kind, int index) {
    HideAll();
    if (index < 0) return;
    const DataManager& data = *DataManager::Instance;
    constexpr int ofOneHero = 3;  // skins, and weapons
    const std::vector<Template>* models = &role;
    const AnimatorController* stance = poses;
    int weapon = 0;  // in the hero's hand
    switch (kind) {
        case Hero:
            weapon = weaponOf(index);
            stance = stances.at(size_t(index));
            // Hero 2 in skin 1 is role 2 × 3 + 1 = 7. The weapon and the stance go by the plain
            // hero number, so they are read before index changes its meaning.
            index = index * ofOneHero + data._savePlayers.at(index).curSkinI;
            break;
        case Pet:
            models = &pet;
            break;
        case Weapon: {
            size_t hero = size_t(data.curPlayerI);
            shown = buildWeapon(role.at(hero * ofOneHero + size_t(data._savePlayers[hero].curSkinI)), index);
            return;
        }
        case Holy:
            models = &holy;
            break;
        default:
            return;
    }
    // HideAll has run by now, so an index past the list leaves the display empty and not with the
    // former model.
    if (index >= int(models->size())) return;
    shown = (*models)[index].build(object());
    if (!shown) return;
    if (kind == Hero) arm(*shown, weapon);
    constexpr float petSize = 1.7f;  // they are half as high as heroes
    constexpr float petTurn = -149;  // degrees. Heroes look along the road, pets half out of it
    if (kind == Pet) {
        shown->setLocalScale(vec3(petSize));
        shown->setLocalAngles({0, petTurn, 0});
    }
    if (stance && (kind == Hero || kind == Pet)) {
        auto& animator = shown->add<Animator>();
        animator.setController(stance);
        animator.setRealTime(true);
    }
    shown->setActive(true);
}

// Its grip may be anywhere. Here it takes the room that heroes have: two units, its middle halfway up.
static void fitIntoHeroSpace(Object& weapon) {
    constexpr float heroHeight = 2;
    // Measured in the space of the weapon's parent, because the scale and position set below count
    // in that space too.
    const mat4 toDisplay = glm::inverse(weapon.parent()->worldMatrix());
    vec3 low(1e9f), high(-1e9f);
    for (const Ref<Mesh>& part : weapon.allBelow<Mesh>()) {
        const mat4 place = toDisplay * part->object().worldMatrix();
        for (const vec3& point : part->solid().points) {
            const vec3 at = place * vec4(point * part->size + part->offset, 1);
            low = glm::min(low, at);
            high = glm::max(high, at);
        }
    }
    // Goes by the diagonal of the box, so the weapon fits however it is turned. A diagonal of 4
    // gives scale 0.5; one of 1 stays as it is, since nothing is enlarged.
    const float scale = std::min(1.f, heroHeight / glm::distance(low, high));
    weapon.setLocalScale(weapon.localScale() * scale);
    // Scaling happens about the weapon's origin, which buildWeapon has put at zero, so the box's
    // middle moves along with it. A middle at height 3 and scale 0.5 give 1 - 1.5 = -0.5, which
    // brings the middle to height 1.
    weapon.setLocalPosition(vec3(0, heroHeight / 2, 0) - (low + high) / 2.f * scale);
}

// As his figure holds it.
Ref<Object> DisplayItem::buildWeapon(const Template& figure, int index) {
    Ref<Object> hero = figure.build(object());
    Ref<Object> weapon = hero->descendant(fmt::format("Sword{}", index));
    if (weapon) {
        weapon->setParent(Ref<Object>(object()), Keep::Local);
        weapon->setLocalPosition(vec3(0));
        fitIntoHeroSpace(*weapon);
        weapon->setActive(true);
    }
    // The sword has a new parent by now; if it were still below the hero, it would go with him.
    hero->destroy();
    return weapon;
}

// Windows darken what is behind them, whole screens hide it.
static bool isShaded(const Object& panel) {
    if (panel.name() == "shade" || panel.name() == "ground") return true;
    return std::ranges::any_of(panel.children(),
                               [](const Object* child) { return child->active() && isShaded(*child); });
}

bool DisplayItem::isCovered(const Object& model) {
    Ref<Object> panels = UIManager::mParent();
    if (!panels || !model.isUnder(*panels)) return false;
    // All that would be drawn after it, in its own panel and in later ones
    for (const Object* inner = &model; inner != &*panels; inner = &*inner->parent()) {
        // Siblings are drawn in their order, so only those after the branch that leads to the
        // model can cover it. The climb repeats this at each level up to the panels' parent.
        bool isLater = false;
        for (const Object* other : inner->parent()->children()) {
            if (isLater && other->active() && isShaded(*other)) return true;
            if (other == inner) isLater = true;
        }
    }
    return false;
}

void DisplayItem::lateFrame() {
    if (!shown) return;
    const bool wasActive = shown->active();
    // Switches the model and not this object, whose lateFrame has to go on to notice when the
    // cover is gone.
    shown->setActive(!isCovered(object()));
    if (isIdle && !wasActive && shown->active()) SetRoleIdle();  // who was hidden begins anew
}

void DisplayItem::HideAll() {
    if (shown) shown->destroy();
    shown = nullptr;
    isIdle = false;
}

void DisplayItem::SetRoleIdle() {
    if (!shown) return;
    isIdle = true;
    if (Ref<Animator> animator = shown->get<Animator>()) animator->playOn("OnlyIdle");
}

void DisplayItem::AllTrue(const std::vector<Ref<Object>>& objects, bool isTrue) {
    for (auto& object : objects)
        if (object) object->setActive(isTrue);
}

void DisplayItem::OnlyOne(const std::vector<Ref<Object>>& objects, bool isOneTrue, int index) {
    // Sets all to the opposite first, then the one. With three objects, index 1 and isOneTrue they
    // end as off, on, off.
    AllTrue(objects, !isOneTrue);
    if (const Ref<Object>& one = objects.at(size_t(index))) one->setActive(isOneTrue);
}
