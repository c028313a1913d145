#pragma once

#include <vector>

#include "Component.h"
#include "Math.h"

// Where an object stands: below its parent, and in the world. World values are right at once.
// Angles are in degrees; an object is turned about z, then x, then y.
class Transform : public Component {
public:
    Vector3 LocalPosition() const { return localPosition; }
    void SetLocalPosition(const Vector3& position);
    Quaternion LocalRotation() const { return localRotation; }
    void SetLocalRotation(const Quaternion& rotation);
    Vector3 LocalAngles() const;
    void SetLocalAngles(const Vector3& degrees);
    Vector3 LocalScale() const { return localScale; }
    void SetLocalScale(const Vector3& scale);

    Vector3 Position() const { return Vector3(World()[3]); }
    void SetPosition(const Vector3& position);
    Quaternion Rotation() const;
    void SetRotation(const Quaternion& rotation);
    Vector3 Angles() const;
    void SetAngles(const Vector3& degrees);
    Vector3 Scale() const;

    // The turn in the x-y plane, 0 to 360.
    float LocalAngle() const { return LocalAngles().z; }
    void SetLocalAngle(float degrees) { SetLocalAngles({0, 0, degrees}); }
    float Angle() const { return Angles().z; }
    void SetAngle(float degrees) { SetAngles({0, 0, degrees}); }

    const Matrix4& World() const;
    Vector3 ToWorld(const Vector3& localPoint) const { return Vector3(World() * Vector4(localPoint, 1.0f)); }
    Bounds ToWorld(const Bounds& local) const;
    Vector3 ToLocal(const Vector3& worldPoint) const;
    Vector3 DirectionToWorld(const Vector3& direction) const { return Rotation() * direction; }
    Vector3 DirectionToLocal(const Vector3& direction) const { return glm::inverse(Rotation()) * direction; }
    Vector3 Right() const { return DirectionToWorld({1, 0, 0}); }
    Vector3 Up() const { return DirectionToWorld({0, 1, 0}); }
    Vector3 Forward() const { return DirectionToWorld({0, 0, 1}); }

    Transform* Parent() const { return parent; }
    // Keeps the place in the world, or the values below the parent.
    void SetParent(Transform* parent, bool keepsWorldPose = true);
    const std::vector<Transform*>& Children() const { return children; }
    // By name or path: "Turret/Muzzle". None when there is none.
    Transform* FindChild(std::string_view path) const;
    bool IsChildOf(const Transform& other) const;

    // They grow with every change of any pose, and whenever an object gets another parent: whoever keeps something
    // that follows from these can tell cheaply whether to look again.
    static unsigned PoseChanges() { return poseChanges; }
    static unsigned ParentChanges() { return parentChanges; }

private:
    friend class SceneObject;
    friend class World;
    friend class TemplateFile;
    friend void DestroyNow(SceneObject*);

    // Those below the same parent, this one among them.
    std::vector<Transform*>& Siblings() const;
    void PoseChanged();
    void UpdateWorld() const;

    static inline unsigned poseChanges = 0;
    static inline unsigned parentChanges = 0;

    Vector3 localPosition{0.0f};
    Quaternion localRotation{1, 0, 0, 0};
    Vector3 localScale{1.0f};

    mutable Matrix4 world{1.0f};
    mutable Quaternion worldRotation{1, 0, 0, 0};
    mutable Vector3 mirror{1.0f};  // -1 on the axes along which the world shows this object's children mirrored
    mutable bool isStale = false;

    Transform* parent = nullptr;
    std::vector<Transform*> children;
};

// Degrees to a rotation and back; the result lies in 0 to 360.
Quaternion RotationFromAngles(const Vector3& degrees);
Vector3 AnglesFromRotation(const Quaternion& rotation);
