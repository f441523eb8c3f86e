/*
 * Get goes through GetOrAddComponent, so repeated calls for an object share one handler.
 */
#include "framework/TolmuDragHandler.h"

#include "framework/Tool.h"

COMPONENT(TolmuDragHandler, PointerTarget)

TolmuDragHandler& TolmuDragHandler::Get(Object& go) {
    return GetOrAddComponent<TolmuDragHandler>(go);
}
