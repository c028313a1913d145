/*
 * Builds a row of lights for the waves of a tournament and switches them on as waves come. Start
 * creates the lights and catches up with the current wave; later waves arrive through the event.
 */
#include "WavesBar.h"

#include "LevelManager.h"
#include "LevelTournamentWave.h"

COMPONENT(WavesBar);

void WavesBar::Describe(Fields& fields) {
    FIELDS(indicatorTemplate, frame, newest, enabledSprite, disabledSprite, interval);
}

void WavesBar::OnEnable() { Listen(LevelTournamentWave::OnWaveCreate, &WavesBar::LevelTournamentWave_OnWaveCreate); }

// The match and its first wave may be there before the screen.
void WavesBar::Start() {
    const LevelManager& manager = *LevelManager::Instance();
    Owner().SetActive(manager.currentLevelType == LevelType::LevelTournament);
    if (Owner().IsActive()) {
        InitializeWaveBar(manager.GeneralWaveCountInTournament());
        // A wave number below 1 still lights the first one.
        LevelTournamentWave_OnWaveCreate(std::max(manager.CurrentWaveNumber(), 1));
    }
}

void WavesBar::InitializeWaveBar(int wavesCount) {
    for (int i = 0; i < wavesCount; ++i) {
        Sprite* const indicator = Clone(&*indicatorTemplate, &GetTransform());
        // Centers the row: three lights at an interval of 96 stand at -96, 0 and 96.
        const float x = (static_cast<float>(i) - static_cast<float>(wavesCount - 1) / 2) * interval;
        indicator->GetTransform().SetLocalPosition({x, 0, -1});
        indicator->SetSprite(disabledSprite);
        indicator->Owner().SetActive(true);
        indicators.emplace_back(indicator);
    }
    // Widens the frame from its size for one light, so this must run only once.
    frame->size.x += static_cast<float>(wavesCount - 1) * interval;
}

// Lights all up to this wave, which makes up for missed events. Numbers beyond the last light are
// cut off, and newest ends on the last one lit.
void WavesBar::LevelTournamentWave_OnWaveCreate(int wave) {
    for (int i = 0; i < std::min(wave, IndicatorsCount()); ++i) {
        indicators[static_cast<size_t>(i)]->SetSprite(enabledSprite);
        newest->SetPosition(indicators[static_cast<size_t>(i)]->Position() + Vector3(0, 0, 0.5f));
    }
}
