#include "battle_ui/CombatWidget.h"

#include "combat/RoleBase.h"
#include "data/DataManager.h"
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
    return placeOver(role.object().position() + vec3(0, heightOf(role) + above, 0));
}

float CombatWidget::heightOf(const RoleBase& role) {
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
