/*
 * Hands QTECamera and its base, Component, to the COMPONENT macro.
 */
#include "level/QTECamera.h"

COMPONENT(QTECamera, Component)
