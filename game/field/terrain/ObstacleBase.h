#pragma once

#include <string>

#include "Component.h"

// All that is needed to build an obstacle again.
struct ObstacleDescription {
    void Describe(Fields& fields) { FIELDS(templateName, position, rotation, uid, additionalInfo); }

    std::string templateName;
    Vector2 position{0.0f};
    Vector3 rotation{0.0f};  // degrees
    std::string uid;
    std::string additionalInfo;  // in the kind's own words
};

// What is placed on the field by a record. It stands beside the component that shows or moves the obstacle.
class ObstacleBase : public Component {
public:
    void Describe(Fields&) {}

    virtual std::string TemplateName() const { return "Obstacle_Base"; }
    const std::string& UID() const { return uid; }

    virtual ObstacleDescription GetDescription() const;
    virtual void SetDescription(const ObstacleDescription& description);

    // While it isn't active its bodies are out of the world.
    virtual bool IsObjectActive() const { return isObjectActive; }
    virtual void SetIsObjectActive(bool value);

protected:
    void Awake() override;
    virtual std::string Serialize() const { return {}; }
    virtual void Deserialize(const std::string& /*additionalInfo*/) {}

private:
    std::string uid;
    bool isObjectActive = true;
};
