using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Plays all sounds of the game. Returns null for sounds that are in no loaded bank, and for all sounds before the
/// required banks have loaded.
/// </summary>
public sealed class AudioManager : AService<AudioManager>
{
    private readonly IAudioManagerImpl m_Impl;

    public AudioManager()
    {
        ServicesManager.Instance.StartService(this);
        m_Impl = new MiddlewareAudioManagerImpl();
        AudioConfigManager.CreateIfNeeded();
        AudioBankUtils.CreateIfNeeded();
    }

    /// <summary>Raised with the name of every requested sound.</summary>
    internal event Action<string>? Asked;

    /// <summary>Saved setting of the player. Music that is off continues silently.</summary>
    public bool MusicEnabled
    {
        get => m_Impl.MusicEnabled;
        set => m_Impl.MusicEnabled = value;
    }

    public bool SoundEffectsEnabled
    {
        get => m_Impl.SoundEffectsEnabled;
        set => m_Impl.SoundEffectsEnabled = value;
    }

    /// <param name="playAsMusic">Applies the player's setting for music instead of that for sound effects.</param>
    /// <param name="obj">Position of a 3D sound. Ignored for others.</param>
    /// <param name="startDelay">In seconds. At 0 the caller starts the sound.</param>
    public AudioEventInstance? PlaySound(
        string soundId,
        bool playAsMusic = false,
        bool startImmediately = true,
        SceneObject? obj = null,
        float startDelay = 0)
    {
        Tell(soundId);
        return m_Impl.PlaySound(soundId, playAsMusic, startImmediately, obj, startDelay);
    }

    /// <summary>Plays a spoken line.</summary>
    public AudioEventInstance? PlayVO(string voId) => PlaySound(voId);

    /// <summary>Use <see cref="MusicManager"/> to play the music for the current place.</summary>
    public AudioEventInstance? PlayMusic(string musicId)
    {
        Tell(musicId);
        return m_Impl.PlayMusic(musicId);
    }

    public void PauseAllAudio(bool pause) => m_Impl.PauseAllAudio(pause);

    /// <summary>In seconds; 0 for a sound that is in no bank.</summary>
    public float GetEventLength(string soundId) => m_Impl.GetEventLength(soundId) / 1000f;

    public override void ServiceUpdate() => m_Impl.Update();

    public override void Destroy()
    {
        ServicesManager.InstanceOrNull?.StopService(this);
        try
        {
            m_Impl.Destroy();
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "AudioManager.Destroy(): Uncaught exception on shutting down implementation.",
                forwardedException: fault);
        }
        base.Destroy();
    }

    private void Tell(string soundId)
    {
        if (!string.IsNullOrEmpty(soundId))
            Asked?.Invoke(soundId);
    }
}
