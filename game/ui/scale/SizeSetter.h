#pragma once

#include "SceneObject.h"
#include "SizeHelper.h"

// Fits something of its object to the window, once, when the object is created.
class SizeSetter : public Component {
public:
    static void Describe(Fields<SizeSetter>& fields);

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
    static void Describe(Fields<PositionSetter>& fields);
    SizeFactor positionFactorType = SizeFactor::MinFactor;

protected:
    void UpdateSize() override;
};

class ScaleSetter : public SizeSetter {
public:
    static void Describe(Fields<ScaleSetter>& fields);
    SizeFactor scaleFactorType = SizeFactor::MinFactor;

protected:
    void UpdateSize() override;
};

class SpriteSetter : public PositionSetter {
public:
    static void Describe(Fields<SpriteSetter>& fields);
    SizeFactor spriteFactorType = SizeFactor::MinFactor;

protected:
    void UpdateSize() override;
};
