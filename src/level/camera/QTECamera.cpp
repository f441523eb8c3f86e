/*
 * Registers the component, whose methods stand inline in its header.
 */
#include "level/camera/QTECamera.h"

COMPONENT(QTECamera, Component)
