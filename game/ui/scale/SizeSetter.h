#pragma once

#include "SceneObject.h"
#include "SizeHelper.h"

// Fits something of its object to the window, once, when the object is created.
class SizeSetter : public Component {
public:
    void Describe(Fields& fields);

    bool destroyAfterInit = false;
    RoundFloatEnum roundFloatPreference = RoundFloatEnum::DontRoundFloat;

    void Init();
    // Again, on top of what it did before.
    void ForceInit();

protected:
    void Awake() override { Init(); }
    virtual void UpdateSize() = 0;

private:
    bool start = false;
};

class PositionSetter : public SizeSetter {
public:
    void Describe(Fields& fields);
    SizeFactor positionFactorType = SizeFactor::MinFactor;

protected:
    void UpdateSize() override;
};

class ScaleSetter : public SizeSetter {
public:
    void Describe(Fields& fields);
    SizeFactor scaleFactorType = SizeFactor::MinFactor;

protected:
    void UpdateSize() override;
};

class SpriteSetter : public PositionSetter {
public:
    void Describe(Fields& fields);
    SizeFactor spriteFactorType = SizeFactor::MinFactor;

protected:
    void UpdateSize() override;
};
