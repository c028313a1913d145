/*
 * Calls methods of the native activity by name and keeps its last answers. The static methods work
 * through the one Instance: Ask is for questions, Request for actions that call back later, and
 * Show for those that test mode leaves out. All of them reach the activity through Call, which
 * gives an empty value when there is nobody to ask.
 */
#include "Constant.h"

#include "GameManager.h"
#include "Time.h"

COMPONENT(Constant);

static const BeforeFirstScene CONNECT([] {
    GameManager::services.isSendingAway = [] {
        // There may be no instance yet, hence the check for null: without one, nothing is being
        // opened.
        const Constant* const publisher = Constant::InstanceIfExist();
        return publisher && publisher->IsOpening();
    };
});

void Constant::Describe(Fields& fields) {
    FIELDS(isTest, nStatus, bAdProj, bReward, bOrder, nPlan, sChannel, nAge, rightsHolder, contactAddress);
}

void Constant::Start() { Log::Info("Constant Start"); }

bool Constant::IsOpening() const {
    constexpr float PATIENCE = 10;  // seconds
    // After a request at 100 this is true at 105 and false from 110 on.
    return Time::RealNow() - requestTime < PATIENCE;
}

// None when there is nobody to ask.
template <class... Args>
NativeValue Constant::Call(const char* method, const Args&... args) const {
    return CanAsk() ? activity(method, {NativeValue(args)...}) : NativeValue();
}

void Constant::changeState(GamePoint point) {
    const int num = static_cast<int>(point);
    Log::Info("changeState{}", num);
    Instance()->Call("changeState", num);
}

template <class... Args>
void Constant::Request(std::function<void()>& event, std::function<void()> callback, const char* method,
                       const Args&... args) {
    if (CanAsk()) {
        // Stored before the call, so that an answer which comes while the method still runs finds
        // its callback. A second request of the same kind replaces one still waiting.
        event = std::move(callback);
        requestTime = Time::RealNow();
        Call(method, args...);
    } else {
        // The callback runs before Request returns, and requestTime stays untouched, so IsOpening
        // does not take this for an opening.
        callback();
    }
}

void Constant::openVideo(std::function<void()> callback) {
    Log::Info("openVideo");
    Instance()->Request(Instance()->rewardEvent, std::move(callback), "openVideo");
}

void Constant::pay(int num, std::function<void()> callback) {
    Log::Info("pay{}", num);
    Instance()->Request(Instance()->orderEvent, std::move(callback), "pay", num);
}

// For a bool this is preferred to the template below, so the log says True and not true.
static const char* Text(bool value) { return value ? "True" : "False"; }
template <class T>
static const T& Text(const T& value) {
    return value;
}

// lastAnswer refers to a field of the instance, so a new answer is remembered. With nAge at 12 and
// 20 coming back, the log shows 12, as it is written before the call, and then the field and the
// result are 20. An answer of another type leaves the 12. Test mode returns before the field is
// touched.
template <class T>
T Constant::Ask(const char* method, const char* colon, T& lastAnswer, T answerInTest) {
    Log::Info("{}{}{}", method, colon, Text(lastAnswer));
    if (isTest) {
        return answerInTest;
    }
    const NativeValue answer = Call(method);
    if (const T* const known = std::get_if<T>(&answer)) {
        lastAnswer = *known;
    }
    return lastAnswer;
}

std::string Constant::getChannel() {
    // The type is named because the literal would be deduced as a character pointer and clash with
    // the string field.
    return Instance()->Ask<std::string>("getChannel", "：", Instance()->sChannel, "none");
}
int Constant::getStatus() { return Instance()->Ask("getStatus", "", Instance()->nStatus, 0); }
bool Constant::getAdProj() { return Instance()->Ask("getAdProj", "", Instance()->bAdProj, false); }
bool Constant::getReward() { return Instance()->Ask("getReward", "：", Instance()->bReward, false); }
bool Constant::getOrder() { return Instance()->Ask("getOrder", "：", Instance()->bOrder, false); }
int Constant::getAge() { return Instance()->Ask("getAge", "：", Instance()->nAge, 18); }
int Constant::getPlan() { return Instance()->Ask("getPlan", "", Instance()->nPlan, 0); }

// Does not use Ask, since its answer is not remembered: whenever no text comes back, rightsHolder
// is returned.
std::string Constant::getRuanZhu() {
    Log::Info("getRuanZhu");
    if (Instance()->isTest) {
        return {};
    }
    const NativeValue answer = Instance()->Call("getRuanZhu");
    const std::string* const known = std::get_if<std::string>(&answer);
    return known ? *known : Instance()->rightsHolder;
}

void Constant::exit() {
    Log::Info("exit");
    if (Instance()->isTest) {
        GameManager::services.leave();
    }
    Instance()->Call("exit");
}

void Constant::moreGame() {
    Log::Info("moreGame");
    Instance()->Call("moreGame");
}

// Not even logged in test mode.
template <class... Args>
void Constant::Show(const std::string& line, const char* method, const Args&... args) const {
    if (!isTest) {
        Log::Info("{}", line);
        Call(method, args...);
    }
}

void Constant::clickYS() { Instance()->Show("clickYS", "clickYS"); }
// The logged line and the method differ here: the log says clickKF, the activity is asked for
// openDialog.
void Constant::clickKF() { Instance()->Show("clickKF", "openDialog", "客服邮箱", Instance()->contactAddress); }
void Constant::showTip(const std::string& s) { Instance()->Show("showTip：" + s, "showTip", s); }
void Constant::wuchu() { Instance()->Show("wuchu", "wuchu"); }
