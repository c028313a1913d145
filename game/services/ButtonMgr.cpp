/*
 * Lets one component serve as several buttons, told apart by name. Start connects the click and
 * then switches the object on or off through IsWanted, which asks the settings or the channel; a
 * click is passed on according to the same name.
 */
#include "ButtonMgr.h"

#include "Constant.h"
#include "LocalizationManager.h"
#include "Sprite.h"

COMPONENT(ButtonMgr);

void ButtonMgr::Describe(Fields& fields) { FIELDS(name); }

void ButtonMgr::Start() {
    Listen(Ref(Get<SpriteUIItem>())->OnClick, &ButtonMgr::Item_OnClick);
    if (name == BTN::AGE) {
        Ref(Get<Sprite>())->SetSprite(std::to_string(Constant::getAge()));
    }
    Owner().SetActive(IsWanted());
}

// On "vivo", for instance, YINSI, KEFU, EXIT and AGE are there, while MOREGAME and LANG are not.
// REWARD and ORDER don't depend on the channel here but on their own settings.
bool ButtonMgr::IsWanted() const {
    const std::string channel = Constant::getChannel();
    switch (name) {
        case BTN::REWARD:
            return Constant::getReward();
        case BTN::ORDER:
            return Constant::getOrder();
        case BTN::MOREGAME:
            return channel == "oppo";
        case BTN::YINSI:
            return channel != "none" && channel != "overseas";
        case BTN::KEFU:
            return channel == "oppo" || channel == "vivo" || channel == "hwedu";
        case BTN::EXIT:
            return true;
        case BTN::AGE:
            return channel != "overseas";
        case BTN::LANG:
            return channel == "hw";
        case BTN::INSTALL:
        case BTN::NATIVEICON:
            return false;
    }
    // Reached only by a value outside the enumeration; such a button stays hidden.
    return false;
}

void ButtonMgr::Item_OnClick() {
    switch (name) {
        case BTN::REWARD:
            Constant::openVideo([] { Log::Info("激励回调成功"); });
            break;
        case BTN::ORDER:
            Constant::pay(0, [] { Log::Info("计费回调成功"); });
            break;
        case BTN::MOREGAME:
            Constant::moreGame();
            break;
        case BTN::YINSI:
            Constant::clickYS();
            break;
        case BTN::KEFU:
            Constant::clickKF();
            break;
        case BTN::EXIT:
            Constant::exit();
            break;
        case BTN::LANG:
            changeLang();
            break;
        // AGE only displays its number, so a click on it does nothing.
        default:
            break;
    }
}

void ButtonMgr::changeLang() {
    LocalizationManager& texts = LocalizationManager::GetInstance();
    // A switch between two languages: "zh" becomes "en", and whatever else is set becomes "zh".
    texts.setLang(texts.Language() == "zh" ? "en" : "zh");
}
