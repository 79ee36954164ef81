using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// All sounds of the game are played through here. What no loaded bank has is silent, and so is everything before the
/// required banks are there: the caller gets nothing.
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

    /// <summary>Hears the name of every sound that is asked for.</summary>
    internal event Action<string>? Asked;

    /// <summary>The player's choice, which is kept. Music that is off plays on unheard.</summary>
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

    /// <param name="playAsMusic">The player turns it on and off with the music.</param>
    /// <param name="obj">Where a sound of the world comes from. Others are heard alike everywhere.</param>
    /// <param name="startDelay">Seconds, for a sound that does not start at once. At 0 the caller starts it.</param>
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

    /// <summary>A line that somebody speaks.</summary>
    public AudioEventInstance? PlayVO(string voId) => PlaySound(voId);

    /// <summary><see cref="MusicManager"/> knows what is to play where the player is.</summary>
    public AudioEventInstance? PlayMusic(string musicId)
    {
        Tell(musicId);
        return m_Impl.PlayMusic(musicId);
    }

    public void PauseAllAudio(bool pause) => m_Impl.PauseAllAudio(pause);

    /// <summary>In seconds; 0 for a sound that no bank has.</summary>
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
