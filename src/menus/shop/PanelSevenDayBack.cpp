#include "menus/shop/PanelSevenLogin.h"

// The button that leaves the week of login rewards, as the back key does.
class PanelSevenDayBack : public Component {
public:
    void OnClickBack() { object().getUpward<PanelSevenLogin>()->OnBack(); }
    CALLABLE(OnClickBack)
};
COMPONENT(PanelSevenDayBack, Component)
