using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Backend of the <see cref="AudioManager"/>.</summary>
public interface IAudioManagerImpl
{
    bool MusicEnabled { get; set; }

    bool SoundEffectsEnabled { get; set; }

    AudioEventInstance? PlaySound(
        string soundId, bool playAsMusic, bool startImmediately, SceneObject? obj, float startDelay);

    AudioEventInstance? PlayMusic(string musicId);

    /// <summary>In milliseconds; 0 for a sound that is in no bank.</summary>
    int GetEventLength(string soundId);

    void PauseAllAudio(bool pause);

    void Destroy();

    /// <summary>Called once per frame.</summary>
    void Update();
}
