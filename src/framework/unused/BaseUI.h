#pragma once
#include <any>

#include "engine/ui/Canvas.h"
#include "framework/UIManager.h"

enum class EnumObjectState { None = 0, Initial = 1, Loading = 2, Ready = 3, Disabled = 4, Closing = 5 };
enum class EnumUIShowAnimStyle {
    Normal = 0,
    CenterScaleBigNormal = 1,
    TopToSlide = 2,
    DownToSlide = 3,
    LeftToSlide = 4,
    RightToSlide = 5
};

// A panel that moves in, lies over all panels opened before it, and is given values when it opens. What moves
// is its object "bg".
class BaseUI : public Component {
public:
    EnumUIShowAnimStyle animationStyle = EnumUIShowAnimStyle::Normal;
    FIELDS(animationStyle)

    virtual EnumUIType GetUIType() const = 0;
    EnumObjectState mObjectState() const { return objectState; }
    Event<BaseUI&, EnumObjectState, EnumObjectState> StateChanged;  // with the new state and the old one

    // Called by UIManager: right after it made the panel, and to close it.
    void SetUIWhenOpening(const std::vector<std::any>& uiParams);
    void Release();

    void wake() override;
    void firstFrame() override { OnStart(); }
    void frame() override;

protected:
    void setObjectState(EnumObjectState state);
    virtual void OnStart() {}
    virtual void OnAwake();
    virtual void OnUpdate(float deltaTime) {}  // each frame, once it is ready
    virtual void OnRelease() { OnPlayCloseUIAudio(); }
    virtual void OnPlayOpenUIAudio() {}
    virtual void OnPlayCloseUIAudio() {}
    virtual void SetUI(const std::vector<std::any>& uiParams);
    virtual void OnLoadData() {}  // a frame after it opened

private:
    void ShowUI();
    void SetUIDepth();

    EnumObjectState objectState = EnumObjectState::None;
    std::vector<Ref<Canvas>> canvass;  // those in it
};
