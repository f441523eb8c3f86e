/*
 * Makes NormalEnemy a component whose behaviour is all Enemy's.
 */
#include "enemies/NormalEnemy.h"

COMPONENT(NormalEnemy, Enemy)
