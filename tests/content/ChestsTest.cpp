#include <gtest/gtest.h>
#include <unistd.h>

#include "ContentManager.h"
#include "Folders.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "ProgressManager.h"
#include "Resources.h"
#include "RoulettePopup.h"
#include "TemplateFile.h"

namespace {

namespace fs = std::filesystem;

// What the player has, and what is still on its way.
struct Wealth {
    int coins = 0, gems = 0, weaponCards = 0, tankCards = 0, chests = 0;
    bool operator==(const Wealth&) const = default;

    static Wealth Current() {
        const ProgressManager& progress = *ProgressManager::Instance();
        Wealth wealth{progress.Coins(), progress.Gems(), 0, 0, progress.GetChestsCountByType(ChestsType::Gold)};
        for (const auto& [type, weapon] : progress.WeaponsLevels()) {
            wealth.weaponCards += weapon.cards;
        }
        for (const auto& [type, tank] : progress.TankLevels()) {
            wealth.tankCards += tank.cards;
        }
        return wealth;
    }
    void Add(const RewardRequest& reward) {
        int* const ITEMS[] = {&coins, &gems, &weaponCards, &tankCards};
        *ITEMS[static_cast<size_t>(reward.Item())] += reward.count;
        chests -= reward.chest == ChestsType::Gold ? 1 : 0;
    }
};

void PrintTo(const Wealth& wealth, std::ostream* out) {
    *out << fmt::format("{} coins, {} gems, {} and {} cards, {} chests", wealth.coins, wealth.gems, wealth.weaponCards,
                        wealth.tankCards, wealth.chests);
}

// The whole game, and a player with a dozen gold chests.
class ChestsTest : public testing::Test {
protected:
    void SetUp() override {
        folder = fs::temp_directory_path() / ("chests-" + std::to_string(getpid()));
        fs::remove_all(folder);
        Preferences::Open(folder / "player");
        Resources::SetFolder(BuiltContentFolder());
        TemplateFile::AddLoader();
        Random::Seed(3);
        world = std::make_unique<World>();
        world->LoadScene("scenes/Main");
        Run(3);
        ProgressManager::Instance()->SetChestsCountByType(ChestsType::Gold, 12);
    }
    void TearDown() override {
        world.reset();
        Preferences::Close();
        fs::remove_all(folder);
    }

    void Run(float seconds) {
        for (float time = 0; time < seconds; time += 0.02f) {
            world->Step(0.02f);
        }
    }
    template <class Popup>
    Popup& Shown() {
        for (int frame = 0; frame < 600; ++frame) {
            auto* const popup = dynamic_cast<Popup*>(GUIManager::ActivePopup());
            if (popup && popup->IsShown()) {
                return *popup;
            }
            Run(0.02f);
        }
        throw std::runtime_error("the popup never came");
    }
    // Nothing but what is on storage survives the end of the game.
    Wealth WealthOfNextRun(const fs::path& storage) {
        world.reset();
        Preferences::Close();
        Preferences::Open(storage);
        world = std::make_unique<World>();
        for (const char* manager : {"ContentManager", "ProgressManager", "RouletteManager"}) {
            Clone(Resources::Load<SceneObject>(std::string("templates/managers/") + manager));
        }
        world->Step(0.02f);
        GameManager::OnGameLoaded();
        return Wealth::Current();
    }

    fs::path folder;
    std::unique_ptr<World> world;
};

TEST_F(ChestsTest, AGameThatEndsAtAnyMomentLosesNothingAndPaysNothingTwice) {
    constexpr int MOMENTS = 100;
    RouletteManager& roulette = *RouletteManager::Instance();
    const Wealth atFirst = Wealth::Current();
    std::vector<Wealth> expected;
    const auto remember = [&] {
        Wealth& wealth = expected.emplace_back(atFirst);
        for (const RewardRequest& reward : roulette.CurrentForGetRewards()) {
            wealth.Add(reward);
        }
        fs::copy(folder / "player", folder / std::to_string(expected.size()), fs::copy_options::recursive);
    };
    remember();
    int calls = 0;
    roulette.DecideChest(RouletteChestType::Gold, ChestsType::Gold);
    remember();
    roulette.ShowChest([&] { ++calls; });
    auto& popup = Shown<RoulettePopup>();
    while (!popup.multipleClaimLayouter->IsActive()) {
        Run(0.3f);
        remember();
    }
    popup.skipMultipleButton->SimulateClick();
    remember();
    Run(1);
    popup.scrollClaimButton->SimulateClick();
    while (static_cast<int>(expected.size()) < MOMENTS) {
        remember();
        Run(0.1f);
    }
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(Wealth::Current(), expected.back());
    EXPECT_EQ(expected.back().chests, 2);
    EXPECT_GT(expected.back().coins, 0);

    for (size_t i = 0; i < expected.size(); ++i) {
        EXPECT_EQ(WealthOfNextRun(folder / std::to_string(i + 1)), expected[i]) << "moment " << i;
    }
}

}  // namespace
