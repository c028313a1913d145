/*
 * Keeps the pose below the parent as the truth and works out the world values on demand. A change
 * marks the object and those below it as stale; the next reading of a world value refreshes stale
 * parents first and keeps the results. Setting a world value converts it to a local one through
 * the parent. Mirror signs are kept beside the rotation, because a rotation can't hold the flip of
 * a negative scale.
 */
#include "Transform.h"

#include "SceneObject.h"
#include "World.h"

namespace {

// What a rotation turns into when it is seen in a mirror.
Quaternion Mirrored(const Quaternion& q, const Vector3& mirror) {
    // A mirrored axis keeps the turn about itself and reverses the other two: with mirror (-1, 1,
    // 1), 30 degrees about x stay 30, and 30 about z become -30. Doing it twice gives the first
    // rotation back.
    return {q.w, q.x * mirror.y * mirror.z, q.y * mirror.x * mirror.z, q.z * mirror.x * mirror.y};
}

Vector3 SignOf(const Vector3& v) { return {v.x < 0 ? -1 : 1, v.y < 0 ? -1 : 1, v.z < 0 ? -1 : 1}; }

// Nothing has a size of 0 to be measured in: such parts become 0.
Vector3 Divided(const Vector3& v, const Vector3& by) {
    return {by.x == 0 ? 0 : v.x / by.x, by.y == 0 ? 0 : v.y / by.y, by.z == 0 ? 0 : v.z / by.z};
}

// -90 becomes 270. Tiny negatives from rounding become 0, as they would otherwise come out as
// almost 360.
float FullCircle(float radians) {
    const float degrees = radians * RADIANS_TO_DEGREES;
    return degrees < 0 ? (degrees > -1e-4f ? 0.0f : degrees + 360.0f) : degrees;
}

}  // namespace

Quaternion RotationFromAngles(const Vector3& degrees) {
    const Vector3 half = degrees * (DEGREES_TO_RADIANS / 2);
    const Quaternion x(std::cos(half.x), std::sin(half.x), 0, 0);
    const Quaternion y(std::cos(half.y), 0, std::sin(half.y), 0);
    const Quaternion z(std::cos(half.z), 0, 0, std::sin(half.z));
    return y * x * z;
}

Vector3 AnglesFromRotation(const Quaternion& q) {
    const float sinX = 2 * (q.w * q.x - q.y * q.z);
    // With x at 90 or 270 the turns about y and z share one axis and can't be told apart, so y
    // gets all of it. Elsewhere asin gives x between -90 and 90, so (120, 0, 0) comes back as (60,
    // 180, 180), the same rotation.
    if (std::abs(sinX) > 0.99999f) {
        return {sinX > 0 ? 90.0f : 270.0f, FullCircle(2 * std::atan2(q.y, q.w)), 0};
    }
    return {FullCircle(std::asin(sinX)),
            FullCircle(std::atan2(2 * (q.w * q.y + q.x * q.z), 1 - 2 * (q.x * q.x + q.y * q.y))),
            FullCircle(std::atan2(2 * (q.w * q.z + q.x * q.y), 1 - 2 * (q.x * q.x + q.z * q.z)))};
}

void Transform::SetLocalPosition(const Vector3& position) {
    localPosition = position;
    PoseChanged();
}

void Transform::SetLocalRotation(const Quaternion& rotation) {
    localRotation = rotation;
    PoseChanged();
}

void Transform::SetLocalScale(const Vector3& scale) {
    localScale = scale;
    PoseChanged();
}

Vector3 Transform::LocalAngles() const { return AnglesFromRotation(localRotation); }
void Transform::SetLocalAngles(const Vector3& degrees) { SetLocalRotation(RotationFromAngles(degrees)); }
Vector3 Transform::Angles() const { return AnglesFromRotation(Rotation()); }
void Transform::SetAngles(const Vector3& degrees) { SetRotation(RotationFromAngles(degrees)); }

void Transform::SetPosition(const Vector3& position) {
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

Quaternion Transform::Rotation() const {
    UpdateWorld();
    return worldRotation;
}

void Transform::SetRotation(const Quaternion& rotation) {
    if (!parent) {
        SetLocalRotation(rotation);
        return;
    }
    // The reverse of the step in UpdateWorld: the parent's turn is taken off, then its mirroring
    // is undone by applying it again.
    SetLocalRotation(Mirrored(glm::inverse(parent->Rotation()) * rotation, parent->mirror));
}

Vector3 Transform::Scale() const {
    UpdateWorld();
    return Vector3(Length(Vector3(world[0])), Length(Vector3(world[1])), Length(Vector3(world[2]))) * mirror;
}

const Matrix4& Transform::World() const {
    UpdateWorld();
    return world;
}

Bounds Transform::ToWorld(const Bounds& local) const {
    const Matrix4& matrix = World();
    // The absolute axes give the upright box around the turned one: extents (1, 1, 0) turned 45
    // degrees about z become about (1.41, 1.41, 0).
    return {ToWorld(local.center), glm::abs(Vector3(matrix[0])) * local.extents.x +
                                       glm::abs(Vector3(matrix[1])) * local.extents.y +
                                       glm::abs(Vector3(matrix[2])) * local.extents.z};
}

Vector3 Transform::ToLocal(const Vector3& worldPoint) const {
    // Goes through the parents one by one instead of inverting the matrix, which has no inverse
    // when a scale is 0.
    const Vector3 point = parent ? parent->ToLocal(worldPoint) : worldPoint;
    return Divided(glm::inverse(localRotation) * (point - localPosition), localScale);
}

void Transform::UpdateWorld() const {
    if (!isStale) {
        return;
    }
    const glm::mat3 turn = glm::mat3_cast(localRotation);
    const Matrix4 local(Vector4(turn[0] * localScale.x, 0), Vector4(turn[1] * localScale.y, 0),
                        Vector4(turn[2] * localScale.z, 0), Vector4(localPosition, 1));
    if (parent) {
        parent->UpdateWorld();
        world = parent->world * local;
        worldRotation = parent->worldRotation * Mirrored(localRotation, parent->mirror);
        mirror = parent->mirror * SignOf(localScale);
    } else {
        world = local;
        worldRotation = localRotation;
        mirror = SignOf(localScale);
    }
    isStale = false;
}

// Whatever is stale has only stale objects below it, so that the walk can stop there.
void Transform::PoseChanged() {
    // Counted even when already stale, so that a second move with no reading in between is noticed
    // too.
    ++poseChanges;
    if (isStale) {
        return;
    }
    isStale = true;
    for (Transform* child : children) {
        child->PoseChanged();
    }
}

void Transform::SetParent(Transform* newParent, bool keepsWorldPose) {
    if (newParent == parent) {
        return;
    }
    // A loop of parents would leave the walks up through them without an end.
    if (newParent && (newParent == this || newParent->IsChildOf(*this))) {
        Log::Error("\"{}\" can't be put below itself", Owner().name);
        return;
    }
    const Vector3 position = Position();
    const Quaternion rotation = Rotation();
    const Vector3 scale = Scale();
    // Siblings depends on parent: here it is still the old list, after the assignment the new one.
    std::erase(Siblings(), this);
    parent = newParent;
    Siblings().push_back(this);
    if (keepsWorldPose) {
        localScale = parent ? Divided(scale, parent->Scale()) : scale;
        SetRotation(rotation);
        SetPosition(position);
    }
    ++parentChanges;
    PoseChanged();
    Owner().UpdateActivity();
}

Transform* Transform::FindChild(std::string_view path) const {
    const size_t slash = path.find('/');
    const std::string_view name = path.substr(0, slash);
    // Only the first child with the name is followed: with two called "Turret", "Turret/Muzzle"
    // looks in the first alone.
    for (Transform* child : children) {
        if (child->Owner().name == name) {
            return slash == std::string_view::npos ? child : child->FindChild(path.substr(slash + 1));
        }
    }
    return nullptr;
}

std::vector<Transform*>& Transform::Siblings() const { return parent ? parent->children : Owner().GetWorld().roots; }

bool Transform::IsChildOf(const Transform& other) const {
    for (const Transform* above = parent; above; above = above->parent) {
        if (above == &other) {
            return true;
        }
    }
    return false;
}
