/*
 * Checks the order in which the game manager starts its managers, opens progress, chooses between
 * tutorial and menu, and reports its events. Services, listeners and woken managers all append a
 * word to one shared diary, so a single string comparison proves both what happened and in which
 * order. The services are static and the clock can be set from outside, so both are put back after
 * each test.
 */
#include "GameManager.h"

#include <gtest/gtest.h>

#include "CustomPrefs.h"

namespace {

std::string diary;

struct Clerk : Component {
    void Awake() override { diary += Owner().name + " "; }
};
COMPONENT(Clerk);

class GameManagerTest : public testing::Test {
protected:
    void SetUp() override {
        diary.clear();
        GameManager::services.openProgress = [] { diary += "progress "; };
        GameManager::services.startTutorial = [] { diary += "tutorial "; };
        listening.push_back(GameManager::OnStartFinished.Subscribe([] { diary += "finish "; }));
        GameManager::services.offerMembership = [] { diary += "offer "; };
    }
    void TearDown() override {
        GameManager::services = {};
        Clock::Set(std::nullopt);
    }

    // The original stays inactive, so its Clerk does not write to the diary. Only the template is
    // switched on, so that the copies made from it wake and write their name.
    Ref<SceneObject> ManagerTemplate(const char* name) {
        SceneObject* const original = SceneObject::Create(name);
        original->SetActive(false);
        original->Add<Clerk>();
        SceneObject* const copy = original->CloneAsTemplate();
        copy->SetActive(true);
        templates.emplace_back(copy);
        return copy;
    }
    GameManager* Start() {
        SceneObject* const object = SceneObject::Create("GameManager");
        // Kept inactive until both lists are filled, because waking is what sets the manager to
        // work on them.
        object->SetActive(false);
        GameManager* const manager = object->Add<GameManager>();
        manager->preLoadedManagers = {ManagerTemplate("First"), nullptr, ManagerTemplate("Second")};
        manager->postLoadedManagers = {ManagerTemplate("Third")};
        object->SetActive(true);
        world.Run(0.2f);
        return manager;
    }
    // Empties the diary as it reads it, so each check sees only what came since the one before.
    static std::string Said() { return std::exchange(diary, ""); }

    // Members are destroyed in reverse order: the subscriptions end first, then the world, and the
    // templates only after the world that used them.
    std::vector<std::unique_ptr<SceneObject>> templates;
    LogCapture log;
    World world;
    std::vector<Subscription> listening;
};

TEST_F(GameManagerTest, StartsManagersThenTheMenu) {
    // With two battles behind the player no tutorial is started. The other tests leave this
    // service unset and get the tutorial.
    GameManager::services.battleCount = [] { return 2; };
    listening.push_back(GameManager::OnGameLoaded.Subscribe([] { diary += "loaded "; }));
    listening.push_back(GameManager::OnGameStateChanged.Subscribe([](GameState previous, GameState next) {
        // The third state is read from the manager during the event and must already be the new
        // one.
        diary += fmt::format("{}>{}>{} ", EnumToText(previous), EnumToText(next),
                             EnumToText(GameManager::Instance()->CurrentGameState()));
    }));
    GameManager* const manager = Start();
    EXPECT_EQ(Said(), "First Second Third progress loaded None>Menu>Menu finish ");
    // The empty entry between First and Second costs one message and does not keep Second from
    // starting.
    EXPECT_EQ(log.messages.size(), 1u) << "the missing manager";
    // Setting the state it already has must not raise the event again.
    manager->SetCurrentGameState(GameState::Menu);
    EXPECT_EQ(Said(), "");
}

TEST_F(GameManagerTest, NewcomersDoNotSeeTheMenuFirst) {
    // The tutorial changes the state while the game is still starting, and the menu must not
    // replace it afterwards.
    GameManager::services.startTutorial = [] { GameManager::Instance()->SetCurrentGameState(GameState::Versus); };
    EXPECT_EQ(Start()->CurrentGameState(), GameState::Versus);
}

TEST_F(GameManagerTest, TheMenuComesWhenTheLessonsAreLeftOut) {
    EXPECT_EQ(Start()->CurrentGameState(), GameState::Menu);
    EXPECT_EQ(Said(), "First Second Third progress tutorial finish ");
}

TEST_F(GameManagerTest, OffersComeOnlyAfterALongAbsence) {
    Start();
    Said();
    listening.push_back(GameManager::OnGameReturned.Subscribe([] { diary += "returned "; }));
    const DateTime noon(2024, 5, 1, 12, 0, 0, DateTime::Kind::Utc);
    // The limit is 20 seconds and includes 20 itself: 19 brings only the return, 20 brings the
    // offer before it.
    for (const auto& [seconds, expected] : {std::pair(19, "returned "), std::pair(20, "offer returned ")}) {
        Clock::Set(noon);
        world.SetPaused(true);
        Clock::Set(noon + TimeSpan::FromSeconds(seconds));
        world.SetPaused(false);
        EXPECT_EQ(Said(), expected);
    }
}

}  // namespace
