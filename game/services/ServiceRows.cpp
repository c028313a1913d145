/*
 * Builds one constant table, from the name of a panel to the rows a tester sees there. The rows
 * hold functions and not finished texts, so keys, availability and profiles are asked for each
 * time Text() runs, and a press goes straight to the manager of the service. Besides the table,
 * two things are kept between calls: whether the banner counts as shown, and the lines that gather
 * as remote settings arrive.
 */
#include "ServiceRows.h"

#include "DateTime.h"
#include "EnumNames.h"
#include "KxAdmobManager.h"
#include "KxAdmobSettings.h"
#include "KxAppLovinManager.h"
#include "KxAppLovinSettings.h"
#include "KxAppsflyerManager.h"
#include "KxAppsflyerSettings.h"
#include "KxFacebookManager.h"
#include "KxFacebookSettings.h"
#include "KxFirebaseManager.h"
#include "KxIronSourceManager.h"
#include "KxIronSourceSettings.h"
#include "KxTapdaqManager.h"
#include "KxTapdaqSettings.h"
#include "KxTapjoyManager.h"
#include "KxTapjoySettings.h"
#include "KxTenjinManager.h"
#include "KxTenjinSettings.h"
#include "KxVibrationManager.h"

std::string ServiceRow::Text() const {
    // A row that is only a button has no value, and calling an empty std::function would throw.
    std::string shown = value ? value() : "";
    // The label alone decides whether a value is masked. A new row for a key therefore needs KEY
    // or Key in its label; "APP ID = " and "UNIT = " are shown in full.
    if (label.find("KEY") != std::string::npos || label.find("Key") != std::string::npos) {
        constexpr size_t SHOWN = 4;
        // Taking the larger number first keeps the unsigned subtraction from wrapping around. A
        // value of 10 letters gives 10 - 4 = 6 stars and its last 4 letters; one of 3 letters
        // gives 4 - 4 = 0 stars and stays as it is.
        const size_t hidden = std::max(shown.size(), SHOWN) - SHOWN;
        shown.replace(0, hidden, hidden, '*');
    }
    return label + shown;
}

// Wraps a question without asking it, so a row tells the answer of the moment it is drawn and not
// of the moment the table was built.
static std::function<std::string()> Truth(bool (*question)()) {
    return [=] { return question() ? "TRUE" : "FALSE"; };
}

// Flipped by each press of the banner row, whose text reads it to name what the next press will
// do.
static bool isBannerShown = false;

static void ShowOrHideBanner() {
    isBannerShown ? KxAdmobManager::HideBanner() : KxAdmobManager::ShowBanner();
    isBannerShown = !isBannerShown;
}

// How long the values that are set from afar took to arrive, since somebody first looked.
static std::string FetchDurations() {
    // Set at the first call, when the row is first drawn, and not when the program starts. All
    // durations count from here.
    static const DateTime START = Clock::Now();
    static std::string lines;
    // Static, so that drawing the row again and again adds no further listener; a second one would
    // write every arrival twice.
    static const Subscription LISTENING = KxFirebaseManager::OnRemoteConfigDidFetch.Subscribe([](auto) {
        const double seconds = (Clock::Now() - START).TotalSeconds();
        // Whole minutes, which the format splits into hours and minutes. 3725.5 seconds give 62
        // minutes: 62 / 60 = 1 hour, 62 % 60 = 2 minutes and 5.5 seconds remain, shown as
        // 01:02:05.50.
        const int minutes = static_cast<int>(seconds / 60);
        lines += fmt::format("\n=========FIREBASE settings updated {:02}:{:02}:{:05.2f}", minutes / 60, minutes % 60,
                             std::fmod(seconds, 60));
    });
    // Empty until the first fetch is reported, then one line longer with each. Every line begins
    // with a line break, so they stack below one another within a single row.
    return lines;
}

// Makes a button for each named value of the enum except None, so a new kind of vibration gets its
// row with no change here. Rows are 5 high and 6 apart, which leaves a gap of 1: tops at 3, 9, 15
// and so on.
static std::vector<ServiceRow> VibrationRows() {
    std::vector<ServiceRow> rows;
    float top = 3;
    for (const auto& [number, name] : EnumNames<VibrationType>()) {
        if (const auto type = static_cast<VibrationType>(number); type != VibrationType::None) {
            // The type is copied into the press, as the loop's own variable is gone when the
            // button is used.
            rows.push_back({top, std::string(name), {}, [=] { KxVibrationManager::PlayVibration(type); }});
            rows.back().height = 5;
            top += 6;
        }
    }
    return rows;
}

// The table is built at the first call and not changed afterwards, so callers may keep pointers to
// its rows. That first call also runs SharingRows(), which starts listening for the answers to
// sharing.
const std::map<std::string, std::vector<ServiceRow>>& ServiceRows() {
    // The values of a row follow the order of the fields in ServiceRow: top, label, value, action,
    // isPlain. Empty braces skip a value or an action, so a button without a value still needs
    // them before its action. Tops are set by hand and needn't be evenly spaced, but two rows of
    // the default height of 6 overlap when their tops are less than 6 apart.
    static const std::map<std::string, std::vector<ServiceRow>> ROWS = {
        {"FirebaseRemoteConfigFetchDuration",
         {{5, "Initialize ", {}, KxFirebaseManager::Initialize}, {13, "", FetchDurations, {}, true}}},
        {"TestAdmob",
         {{29, "KEY = ", KxAdmobSettings::AppKey},
          {37, "UNIT = ", [] { return KxAdmobSettings::Instance()->unitID; }},
          {45, "Initialize ", {}, KxAdmobManager::Initialize},
          {53, "Banner Load == ", Truth(KxAdmobManager::IsBannerAvailable)},
          {61, "", [] { return isBannerShown ? "Hide Banner" : "Show Banner"; }, ShowOrHideBanner}}},
        {"TestAppLovin",
         {{5, "KEY = ", KxAppLovinSettings::SDKKey},
          {13, "Initialize ", {}, KxAppLovinManager::Initialize},
          {21, "Interstitial Available == ", Truth(KxAppLovinManager::IsInterstitialAvailable)},
          {29, "Show Interstitial", {}, KxAppLovinManager::ShowInterstitial},
          {37, "Video Available == ", Truth(KxAppLovinManager::IsVideoAvailable)},
          {45, "Show Video", {}, KxAppLovinManager::ShowVideo}}},
        {"TestAppsflyer",
         {{21, "APP ID = ", [] { return KxAppsflyerSettings::Instance()->appID; }},
          {29, "DEV KEY = ", KxAppsflyerSettings::DevKey},
          {45, "Initialize ", {}, KxAppsflyerManager::Initialize},
          {61, "Send Event = TEST", {}, [] { KxAppsflyerManager::LogEvent("TEST", "080"); }},
          {69,
           "Send Purchase = 0.66$",
           {},
           [] {
               KxAppsflyerManager::LogRichEvent("af_purchase", {{"af_content_id", "com.some.id"},
                                                                {"af_currency", "USD"},
                                                                {"af_revenue", "0.99"},
                                                                {"af_quantity", "1"}});
           }}}},
        {"TestFacebook",
         {{5, "KEY = ", [] { return KxFacebookSettings::Instance()->appID; }},
          {21, "Initialize ", {}, KxFacebookManager::Initialize},
          {37,
           "Send Event = TEST",
           {},
           [] {
               KxFacebookManager::LogEvent("TEST", 0, {{"Value", "545"}});
           }},
          {45,
           "Send Purchase = 0.66$",
           {},
           [] {
               KxFacebookManager::LogPurchase(0.66, "USD", {{"ID", "com.some.id"}});
           }},
          {53, "Facebook ", [] { return KxFacebookManager::IsLogin() ? "Login !!!" : "Logout!!!"; }, {}, true},
          {61, "Facebook Login", {}, KxFacebookManager::LoginWithGetData},
          {69, "Facebook Logout", {}, KxFacebookManager::Logout},
          {77, "", [] { return KxFacebookManager::currentUserProfile.name; }, {}, true},
          {85, "", [] { return KxFacebookManager::currentUserProfile.email; }, {}, true},
          {93, "", [] { return KxFacebookManager::currentUserProfile.id; }, {}, true}}},
        {"TestIronSource",
         {{5, "KEY = ", KxIronSourceSettings::AppKey},
          {13, "Initialize ", {}, KxIronSourceManager::Initialize},
          {21, "Interstitial Avalaible == ", Truth(KxIronSourceManager::IsInterstitialAvailable)},
          {29, "Show Interstitial", {}, KxIronSourceManager::ShowInterstitial},
          {37, "Video Avalaible == ", Truth(KxIronSourceManager::IsVideoAvailable)},
          {45, "Show Video", {}, KxIronSourceManager::ShowVideo},
          {53, "Version == ", KxIronSourceManager::GetVersion}}},
        {"TestSharing", SharingRows()},
        {"TestTapdaq",
         {{5, "AppID = ", [] { return KxTapdaqSettings::Instance()->appID; }},
          {13, "ClientKey = ", KxTapdaqSettings::ClientKey},
          {21, "Placement Tag = ", [] { return KxTapdaqSettings::Instance()->PlacementTag(); }},
          {29, "Initialize ", {}, KxTapdaqManager::Initialize},
          {37, "Interstitial Avalaible == ", Truth(KxTapdaqManager::IsInterstitialAvailable)},
          {45, "Show Interstitial", {}, KxTapdaqManager::ShowInterstitial}}},
        {"TestTapjoy",
         {{29, "KEY = ", KxTapjoySettings::AppKey}, {45, "Initialize ", {}, KxTapjoyManager::Initialize}}},
        {"TestTenjin",
         {{21, "API KEY = ", KxTenjinSettings::ApiKey},
          {29, "Initialize ", {}, KxTenjinManager::Initialize},
          {61, "Send Event = TEST", {}, [] { KxTenjinManager::LogEvent("TEST", "054"); }},
          {69,
           "Send Purchase = 0.54$",
           {},
           [] { KxTenjinManager::LogPurchase("com.some.id", "USD", 1, "0.54", "", ""); }}}},
        {"TestVibration", VibrationRows()},
    };
    return ROWS;
}
