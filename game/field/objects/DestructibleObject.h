#pragma once

#include "Body.h"
#include "ObjectOnTerrain.h"

class Collider;
class SceneObject;
class Transform;

// Something that tanks push over and explosions destroy or throw into the air.
class DestructibleObject : public ObjectOnTerrain {
public:
    void Describe(Fields& fields);

    // A tank that drives into it.
    bool isNeedDestroyAtOnce = false;
    float destroySpeed = 1500;      // from there on a tank may destroy it...
    float destroyProbability = 20;  // ... with this chance in percent
    float playEffectSpeed = 200;    // from there on it loses leaves or splinters
    float ObjectPushingCoefficient = 14;

    std::string destroySoundKey;
    Ref<Transform> destructibleEffectPosition;
    Ref<SceneObject> destructibleEffectTemplate;
    Ref<SceneObject> decalOnTerrain;  // what remains in the ground

    // Closer explosions destroy it, those within the second radius throw it up.
    float explosionRadius = 500;
    float jumpRadius = 5000;
    bool isNeedJumping = false;
    float jumpForce = 15000;
    float jumpDuration = 0.3f;  // of the squash on landing
    float jumpScaleOffsetX = 0.2f;
    float jumpScaleOffsetY = -0.2f;
    float tilt = 0;  // the share of the slope that it leans with where it has landed

    bool isNeedDestroyWithCollidTerrain = false;  // it bursts where it lands

    virtual void DestroyObject();
    virtual void PlayDecomposeEffect();
    // A tank has touched it.
    virtual void StartCollision(const Collider& other);
    // From an explosion at that share of the radius.
    void Jump(float distanceRatio);
    // The ground below has changed: it comes down on the new one.
    virtual void LoseGround();
    bool IsJump() const { return isJump; }

protected:
    void Awake() override;
    void Update() override;
    void OnTriggerBegin(const Contact& contact) override;
    void OnContactPersist(const Contact& contact) override;

    static bool IsDrawn(float percent);
    virtual void FinishedJump();

    Ref<Body> cachedRigidbody;

private:
    void PlayDecomposeSound() const;
    void AddDecalOnTerrain() const;
    void TakeOff(Vector2 force);
    void Land();
    void LeanOnSlope();

    bool isJump = true;     // on its way down: onto the field at first
    bool isThrown = false;  // by a tank or an explosion; no other one throws it until it has landed
};
