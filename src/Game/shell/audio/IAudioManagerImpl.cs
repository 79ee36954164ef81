using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What <see cref="AudioManager"/> plays its sounds with.</summary>
public interface IAudioManagerImpl
{
    bool MusicEnabled { get; set; }

    bool SoundEffectsEnabled { get; set; }

    AudioEventInstance? PlaySound(
        string soundId, bool playAsMusic, bool startImmediately, SceneObject? obj, float startDelay);

    AudioEventInstance? PlayMusic(string musicId);

    /// <summary>Milliseconds; 0 for a sound that no bank has.</summary>
    int GetEventLength(string soundId);

    void PauseAllAudio(bool pause);

    void Destroy();

    /// <summary>Once a frame.</summary>
    void Update();
}
