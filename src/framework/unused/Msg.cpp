#include "engine/ui/Label.h"
#include "framework/unused/BaseUI.h"

// A message with a button that closes it: opened with the text, and an action to run then.
class Msg : public BaseUI {
public:
    Ref<Label> Text;
    FIELDS(Text)

    EnumUIType GetUIType() const override { return EnumUIType::Msg; }
    void Close() {
        action();
        UIManager::CloseUI(GetUIType());
    }
    CALLABLE(Close)

protected:
    void SetUI(const std::vector<std::any>& uiParams) override {
        BaseUI::SetUI(uiParams);
        if (uiParams.empty()) return;
        Text->text = std::any_cast<std::string>(uiParams[0]);
        if (uiParams.size() > 1) action = std::any_cast<Action<>>(uiParams[1]);
    }

private:
    Action<> action;
};
COMPONENT(Msg, BaseUI)
