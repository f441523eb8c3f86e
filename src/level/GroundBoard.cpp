/*
 * Enters each floor tile in LevelManger's list at its first frame.
 */
#include "level/GroundBoard.h"

#include "level/LevelManger.h"

COMPONENT(GroundBoard, Component)

void GroundBoard::firstFrame() {
    if (LevelManger::Instance) LevelManger::Instance->groundBoards.push_back(*this);
}
