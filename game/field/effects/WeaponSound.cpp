/*
 * Turns a moment of a weapon's life into the key of its sound and has the AudioManager play it at
 * a place or on an object; a moment without a key, or with an empty one, stays silent.
 */
#include "WeaponSound.h"

#include "AudioManager.h"

COMPONENT(WeaponSound);

void WeaponSound::Describe(Fields& fields) { FIELDS(weaponSounds, announcerKey); }

const std::string& WeaponSound::SoundKeyForWeaponSoundType(WeaponSoundType type) const {
    // Static because a reference to it is returned, which must outlive the call.
    static const std::string SILENCE;
    const auto found = weaponSounds.find(type);
    return found == weaponSounds.end() ? SILENCE : found->second;
}

void WeaponSound::Play(WeaponSoundType type, Vector3 position) const {
    if (const std::string& key = SoundKeyForWeaponSoundType(type); !key.empty()) {
        AudioManager::Instance()->PlayAudioWithKey(key, position);
    }
}

void WeaponSound::Play(WeaponSoundType type, Transform& parent) const {
    if (const std::string& key = SoundKeyForWeaponSoundType(type); !key.empty()) {
        AudioManager::Instance()->PlayAudioWithKey(key, &parent);
    }
}

void WeaponSound::Stop(WeaponSoundType type, Transform& parent) const {
    if (const std::string& key = SoundKeyForWeaponSoundType(type); !key.empty()) {
        AudioManager::Instance()->StopAudioWithKey(key, &parent);
    }
}
