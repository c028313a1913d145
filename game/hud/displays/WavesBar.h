#pragma once

#include "SlicedSprite.h"

// A light for each wave of a tournament, lit from the wave's arrival on. Gone in other modes.
class WavesBar : public Component {
public:
    void Describe(Fields& fields);

    Ref<Sprite> indicatorTemplate;
    Ref<SlicedSprite> frame;
    Ref<Transform> newest;  // marks the wave that fights now
    std::string enabledSprite, disabledSprite;
    float interval = 96;  // reference pixels between two lights

    void InitializeWaveBar(int wavesCount);
    int IndicatorsCount() const { return static_cast<int>(indicators.size()); }

protected:
    void OnEnable() override;
    void Start() override;

private:
    void LevelTournamentWave_OnWaveCreate(int wave);

    std::vector<Ref<Sprite>> indicators;
};
