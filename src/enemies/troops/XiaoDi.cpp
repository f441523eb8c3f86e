/*
 * Signs a minion off from its host when it is disabled, then drops the reference.
 */
#include "enemies/troops/XiaoDi.h"

COMPONENT(XiaoDi, Enemy)

void XiaoDi::SubOnDisable() {
    if (host) host->Remove(*this);
    host = nullptr;
}
