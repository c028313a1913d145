/*
 * Emits, moves and draws short-lived pictures. Update ages and moves the living ones, then EmitDue
 * works out from playTime how many are due and Emit creates them; GetBounds and Draw only read
 * them. With staysInWorld, positions and speeds are in world units from birth; otherwise they are
 * the object's own, and its matrix is applied when measuring and drawing. Code that touches
 * positions has to tell the two apart.
 */
#include "ParticleSystem.h"

#include "Batch.h"
#include "Random.h"
#include "Time.h"
#include "Transform.h"

COMPONENT(ParticleSystem);

// Effects draw numbers of their own, so that those of the game don't depend on what there is to see.
static RandomGenerator chance;

static float PickFrom(const ParticleSystem::Span& span) { return chance.Range(span.from, span.to); }

void ParticleSystem::Span::Describe(Fields& fields) { FIELDS(from, to); }

void ParticleSystem::Burst::Describe(Fields& fields) { FIELDS(time, count); }

void ParticleSystem::Describe(Fields& fields) {
    Renderer::Describe(fields);
    FIELDS(duration, loops, playsAtStart, startDelay, rate, bursts, maximumCount, staysInWorld, usesRealTime, shape,
           shapeSize, direction, spread, lifetime, speed, size, rotation, spin, gravity, drag, stretch, isLight,
           colorOverLife, sizeOverLife);
}

void ParticleSystem::OnEnable() {
    Renderer::OnEnable();
    if (playsAtStart) {
        Play();
    }
}

void ParticleSystem::OnDisable() {
    Renderer::OnDisable();
    Stop(true);
}

// A call while it emits changes nothing. The delay is a negative playTime, which Update counts up
// to 0.
void ParticleSystem::Play() {
    if (!isEmitting) {
        isEmitting = true;
        playTime = -startDelay;
        toEmit = 0;
    }
}

void ParticleSystem::Stop(bool clears) {
    isEmitting = false;
    if (clears) {
        Clear();
    }
}

void ParticleSystem::Clear() { particles.clear(); }

void ParticleSystem::Update() {
    const float seconds = usesRealTime ? Time::UnscaledDelta() : Time::Delta();
    // Moving comes first, so new particles are seen once at their place of birth, with age 0.
    Move(seconds);
    if (isEmitting) {
        EmitDue(seconds);
    }
}

void ParticleSystem::EmitDue(float seconds) {
    const float before = playTime;
    playTime += seconds;
    if (playTime < 0) {
        return;
    }
    for (const Burst& burst : bursts) {
        // The start of the step counts and its end doesn't, so a burst on the border of two steps
        // is emitted once.
        if (burst.time >= before && burst.time < playTime) {
            Emit(burst.count);
        }
    }
    // Counts only the part of the step between 0 and duration, and carries the fraction over: a
    // rate of 30 with steps of 0.02 adds 0.6 each, which emits 0, then 1 with 0.2 left.
    toEmit += rate * (std::min(playTime, duration) - std::max(before, 0.0f));
    const int due = std::max(static_cast<int>(toEmit), 0);
    toEmit -= static_cast<float>(due);
    Emit(due);
    // A further round begins at 0, without waiting for the delay again.
    if (playTime >= duration) {
        isEmitting = loops;
        playTime = 0;
    }
}

void ParticleSystem::Emit(int count) {
    const Transform& transform = GetTransform();
    // In the world the object's scale has to go into speed and size now; otherwise its matrix
    // brings it in when drawing.
    const float scale = staysInWorld ? std::abs(transform.Scale().x) : 1.0f;
    for (; count > 0 && Count() < maximumCount; --count) {
        Vector2 place(0.0f);
        if (shape == Shape::Box) {
            place = shapeSize * Vector2(chance.Range(-0.5f, 0.5f), chance.Range(-0.5f, 0.5f));
        } else if (shape == Shape::Circle) {
            // The root spreads them evenly over the area: a quarter of them fall within half the
            // radius, which is a quarter of the circle.
            place = DirectionOf(chance.Range(0.0f, 360.0f)) * shapeSize.x * std::sqrt(chance.Value());
        }
        // The spread is the whole angle: direction 90 and spread 30 give 75 to 105 degrees.
        const float angle = direction + spread * chance.Range(-0.5f, 0.5f);
        Particle particle{WithZ(place), DirectionOf(angle), 0, 0, 0, 0, 0, 0};
        if (staysInWorld) {
            particle.position = transform.ToWorld(particle.position);
            // The last 0 leaves the object's position out, and normalizing takes its scale out,
            // which is multiplied in below.
            particle.velocity = Normalized(XY(Vector3(transform.World() * Vector4(particle.velocity, 0, 0))));
        }
        particle.velocity *= PickFrom(speed) * scale;
        // Never 0, because ages are divided by it.
        particle.lifetime = std::max(PickFrom(lifetime), 1e-3f);
        particle.size = PickFrom(size) * scale;
        particle.rotation = PickFrom(rotation);
        particle.spin = PickFrom(spin);
        // Stays with the particle for life, so PictureOf gets the same number for it in each
        // frame.
        particle.number = chance.Range(0, std::numeric_limits<int>::max());
        particles.push_back(particle);
    }
}

void ParticleSystem::Move(float seconds) {
    // Drag is the share of speed lost in a second, whatever the frame rate: with 0.5, half a
    // second keeps 0.71, and two of them keep 0.5.
    const float kept = std::pow(1 - Clamp01(drag), seconds);
    const Vector2 pull = gravity * (staysInWorld ? std::abs(GetTransform().Scale().x) : 1.0f);
    for (Particle& particle : particles) {
        particle.age += seconds;
        particle.velocity = (particle.velocity + pull * seconds) * kept;
        particle.position += WithZ(particle.velocity * seconds);
        particle.rotation += particle.spin * seconds;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

float ParticleSystem::SizeNow(const Particle& particle) const {
    return particle.size * (sizeOverLife.IsEmpty() ? 1.0f : sizeOverLife.Evaluate(particle.age / particle.lifetime));
}

ParticleSystem::Picture ParticleSystem::PictureOf(int /*number*/, float /*age*/) const {
    return {&MaterialToDraw(), {0, 0, 1, 1}};
}

Bounds ParticleSystem::GetBounds() const {
    const Matrix4 world = staysInWorld ? Matrix4(1.0f) : GetTransform().World();
    // Starting from the object's position gives a system without particles a point as its bounds.
    Vector3 min = Position(), max = min;
    for (const Particle& particle : particles) {
        const float reach = SizeNow(particle) + Length(particle.velocity) * stretch;
        const Vector3 place = Vector3(world * Vector4(particle.position, 1.0f));
        // The length of the matrix's first column is the scale along x; in the world it is already
        // part of the size.
        const Vector3 border = WithZ(Vector2(reach * (staysInWorld ? 1.0f : Length(Vector3(world[0])))));
        min = glm::min(min, place - border);
        max = glm::max(max, place + border);
    }
    Bounds bounds = Bounds::FromMinMax(min, max);
    bounds.center.z = Position().z;
    return bounds;
}

void ParticleSystem::Draw(Batch& batch) {
    const Matrix4 world = staysInWorld ? Matrix4(1.0f) : GetTransform().World();
    for (const Particle& particle : particles) {
        const float age = particle.age / particle.lifetime;
        const Picture picture = PictureOf(particle.number, age);
        const Vector2 half = picture.shape * SizeNow(particle) / 2.0f;
        // A stretched one lies along its way.
        const Vector2 right = stretch > 0 ? Normalized(particle.velocity) : DirectionOf(particle.rotation);
        // With a shape of 1 by 1, size 10, speed 100 and stretch 0.1, the half length grows from 5
        // to 10 while the half width stays 5.
        const Vector2 along = right * (half.x + Length(particle.velocity) * stretch / 2);
        const Vector2 across = Vector2(-right.y, right.x) * half.y;
        Color32 tint = Premultiplied(color * colorOverLife.Evaluate(age));
        // In premultiplied blending, alpha 0 adds the colour to what is behind and covers none of
        // it.
        tint.a = isLight ? 0 : tint.a;
        // Takes x and y from -1 to 1 across the quad; (x + 1) / 2 turns them into shares of the
        // picture's part of the texture.
        const auto corner = [&](float x, float y) {
            const Vector3 place = particle.position + WithZ(along * x + across * y);
            return Batch::Vertex{
                Vector3(world * Vector4(place, 1.0f)),
                {picture.uv.x + picture.uv.width * (x + 1) / 2, picture.uv.y + picture.uv.height * (y + 1) / 2},
                {},
                tint};
        };
        const std::span<Batch::Vertex> vertices = batch.AddQuad(*picture.material);
        vertices[0] = corner(-1, -1);
        vertices[1] = corner(-1, 1);
        vertices[2] = corner(1, 1);
        vertices[3] = corner(1, -1);
    }
}
