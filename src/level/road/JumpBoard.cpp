/*
 * Numbers a chain from its leftmost board of tier 1: going right, the boards get 1, 2, 3 and so
 * on.
 */
#include "level/road/JumpBoard.h"

COMPONENT(JumpBoard, Component)

void JumpBoard::wake() {
    if (Hight != 1 || left) return;
    int place = 0;
    for (Ref<JumpBoard> board = this; board; board = board->right) {
        if (board->index > 0) break;  // a ring
        board->index = ++place;
    }
}
