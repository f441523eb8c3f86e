#pragma once

// Shows the menus below the shop and the gift pages anew: what the player has got may change them.
void redrawOpenMenus();
