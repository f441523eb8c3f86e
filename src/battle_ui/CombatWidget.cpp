/*
 * Pins labels from the interface pool to points of the scene and keeps them from covering each
 * other. A subclass sets the text with showNumber, places the object, and only then calls
 * makeRoom, which reads the text's size and the position just set. Stacked widgets find each other
 * through the Pool above them. Each keeps its goal, so that one still on its way counts where it
 * will arrive.
 */
#include "battle_ui/CombatWidget.h"

#include "battle_ui/BiontHp.h"
#include "combat/RoleBase.h"
#include "data/DataManager.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "framework/Pool.h"
#include "framework/Tool.h"
#include "level/camera/CameraManager.h"

COMPONENT(CombatWidget, Component)

Ref<Object> CombatWidget::take(const Template& kind) {
    Ref<DataManager> data = DataManager::Instance;
    if (!kind || !data || !data->UIPool) return {};
    return data->UIPool->SetSpawn(kind, vec3(0), {1, 0, 0, 0}, {}, true);
}

bool CombatWidget::place(Object& widget, const vec3& point) {
    Ref<Camera> camera = Camera::main();
    if (!camera) return false;
    widget.setPosition(Canvas::fromScreen(vec2(camera->toScreen(point)), widget));
    return true;
}

bool CombatWidget::placeOver(const vec3& point) {
    Ref<Camera> levels = CameraManager::Instance ? CameraManager::Instance->MainCamera : Ref<Camera>();
    return (!levels || levels->object().activeInWorld()) && place(object(), point);
}

bool CombatWidget::placeOver(const RoleBase& role, float above) {
    return placeOver(role.seenAt() + vec3(0, heightOf(role) + above, 0));
}

float CombatWidget::heightOf(const RoleBase& role) {
    // Only the x scale counts. Without a moveControl it is 0, and the widget stands just `above`
    // over seenAt.
    return role.moveControl ? role.moveControl->height * role.object().localScale().x : 0;
}

void CombatWidget::hideLater(bool realTime) {
    Tool::SetCoroutine(*this, Action<>(this, [this] { object().setActive(false); }), showTime, realTime);
}

bool CombatWidget::showNumber(int num) {
    constexpr int highest = 99999;
    if (num < 1) {
        object().setActive(false);
        return false;
    }
    label->text = std::to_string(std::min(num, highest));
    return true;
}

// ================================================================ each has its place

// Above it lie bars and combo, which no number covers; those of the pets, on the left, reach further down. In
// the interface's world.
static float ceiling(float x) {
    constexpr float topBar = 126, petBars = 166, petBarsEnd = 250;  // panel units, from the top and the left
    vec2 half = Screen::panelSize() / 2.f;
    // On a panel 1000 units wide half.x is 500, so whatever lies more than 250 units left of the
    // centre is below the pets.
    bool isBelowPets = (x - Canvas::centre.x) * Canvas::panelUnitsPerWorldUnit < petBarsEnd - half.x;
    return Canvas::centre.y + (half.y - (isBelowPets ? petBars : topBar)) / Canvas::panelUnitsPerWorldUnit;
}

// Half the way between its sides that numbers keep to, in the interface's world.
static float reach() {
    constexpr float margin = 48;  // panel units
    return (Screen::panelSize().x / 2 - margin) / Canvas::panelUnitsPerWorldUnit;
}

// How long it has shown, as a share of its clip.
static float ageOf(const Ref<CombatWidget>& widget) {
    Ref<Animator> animator = widget->object().get<Animator>();
    // Without an Animator it counts as new, and so is among the last to be dropped.
    return animator ? animator->state().time : 0;
}

void CombatWidget::makeRoom() {
    // A rise that still runs would pull the object away from its new place.
    rise.stop();
    isStacked = true;
    goal = object().position();
    // x comes first, as the ceiling depends on it.
    goal.x = std::clamp(goal.x, Canvas::centre.x - reach(), Canvas::centre.x + reach());
    goal.y = std::min(goal.y, ceiling(goal.x));
    object().setPosition(goal);
    Ref<Pool> pool = object().getUpward<Pool>();
    if (!pool) return;

    std::vector<Ref<CombatWidget>> others;
    for (const Ref<CombatWidget>& other : pool->object().allBelow<CombatWidget>())
        if (other != this && other->isStacked) others.push_back(other);
    constexpr size_t most = 4;
    // Youngest first, so that pop_back drops the oldest. Of five others two go: three stay, and
    // this one makes four.
    std::ranges::stable_sort(others, {}, ageOf);
    for (; others.size() >= most; others.pop_back())
        others.back()->object().setActive(false);
    std::ranges::stable_sort(others, {}, [](const Ref<CombatWidget>& other) { return other->goal.y; });

    struct Taken {
        vec2 middle, half;
    };
    // Life bars are entered first: numbers give way to them, and they don't move.
    std::vector<Taken> taken;
    for (const Ref<BiontHp>& bar : pool->object().allBelow<BiontHp>())
        taken.push_back({vec2(bar->object().position()),
                         Area::of(bar->object()).size() / 2.f / Canvas::panelUnitsPerWorldUnit});

    // From the lowest one up, each at the first height that is free
    others.insert(others.begin(), this);
    for (const Ref<CombatWidget>& widget : others) {
        constexpr float rounding = 0.001f;
        const vec2 half = widget->halfSize();
        float height = widget->goal.y;
        // After each lift all places are checked again, as the new height may meet one that was
        // free before. Heights only grow, so this ends. With half heights of 0.2 and 0.3 and a
        // taken middle at 1, the widget goes to 1.5.
        for (bool isFree = false; !isFree;) {
            isFree = true;
            for (const Taken& below : taken) {
                const vec2 apart = half + below.half;
                // Touching counts as free. Without the rounding, a widget lifted to just the right
                // height could still seem to overlap, and the loop would lift it to the same
                // height for ever.
                if (std::abs(widget->goal.x - below.middle.x) >= apart.x ||
                    std::abs(height - below.middle.y) >= apart.y - rounding)
                    continue;
                height = below.middle.y + apart.y;
                isFree = false;
            }
        }
        if (widget == this) {
            // The newest is held below the ceiling even if it then covers something.
            goal.y = std::min(height, ceiling(goal.x));
            object().setPosition(goal);
        } else if (height > ceiling(widget->goal.x)) {
            // No room is left for it. It isn't entered as taken, so those after it may use the
            // space.
            widget->object().setActive(false);
            continue;
        } else if (height > widget->goal.y) {
            widget->moveUp(height);
        }
        taken.push_back({vec2(widget->goal), half});
    }
}

vec2 CombatWidget::halfSize() const {
    constexpr float gap = 4, letterHeight = 0.85f;  // panel units; share of the size of the letters
    // Each side holds half the gap, so two neighbours end up a whole gap of 4 units apart.
    return vec2(label->textSize().x + gap, label->fontSize * letterHeight + gap) / 2.f /
           Canvas::panelUnitsPerWorldUnit;
}

void CombatWidget::moveUp(float height) {
    constexpr float seconds = 0.06f;
    // The goal is set before the move is over: a makeRoom in the meantime reckons with the end,
    // not with a place on the way.
    goal.y = height;
    rise.stop();
    rise = Tweens::move(object(), goal, seconds).realTime();
}
