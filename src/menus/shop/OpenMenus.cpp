/*
 * Runs one redraw call for each menu of a fixed table, in its order. The methods are named as
 * text, so whoever renames one has to change its string here too.
 */
#include "menus/shop/OpenMenus.h"

#include "framework/PanelCall.h"

static const PanelCall menus[] = {
    {EnumUIType::PanelSelectZandor, "PanelSelectZandor.UpdateDisplay"},
    {EnumUIType::PanelSelectPet, "PanelSelectPet.UpdateDisplay"},
    {EnumUIType::PanelPetUpdate2, "PanelPetUpdate2.UpdateDisplay"},
    {EnumUIType::PanelWeapon, "PanelWeapon.UpdateDisplay"},
    {EnumUIType::PanelSkill_New, "SkillMenu.RefreshPage"},
    {EnumUIType::PanelHoly, "PanelHoly.UpdateDisPlay"},
    {EnumUIType::PanelZandorUpdate2, "PanelOfUpdate.RefreshPage"},
    {EnumUIType::PanelSkin, "PanelSkin.RefreshPage"},
};

void redrawOpenMenus() {
    for (const PanelCall& menu : menus)
        menu.run();
}
