using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// All sounds of the game are played through here. What no loaded bank has is silent, and so is everything before the
/// required banks are there: whoever asks gets nothing.
/// </summary>
public sealed class AudioManager : ASingleton<AudioManager>
{
    private const string MusicPreference = "AudioManager/enableMusic";
    private const string SoundPreference = "AudioManager/enableSound";

    public AudioManager()
    {
        Runtime.Sounds.Music.Volume = Runtime.Preferences.GetInteger(MusicPreference, 1) > 0 ? 1 : 0;
        Runtime.Sounds.Effects.Volume = Runtime.Preferences.GetInteger(SoundPreference, 1) > 0 ? 1 : 0;
        AudioConfigManager.CreateIfNeeded();
        AudioBankUtils.CreateIfNeeded();
    }

    /// <summary>Hears the name of every sound that is asked for.</summary>
    internal event Action<string>? Asked;

    /// <summary>The player's choice, which is kept. Music that is off plays on unheard.</summary>
    public bool MusicEnabled
    {
        get => Runtime.Sounds.Music.Volume > 0;
        set => Choose(Runtime.Sounds.Music, MusicPreference, value);
    }

    public bool SoundEffectsEnabled
    {
        get => Runtime.Sounds.Effects.Volume > 0;
        set => Choose(Runtime.Sounds.Effects, SoundPreference, value);
    }

    /// <param name="playAsMusic">The player turns it on and off with the music.</param>
    /// <param name="obj">Where the sound comes from. All are heard alike so far.</param>
    /// <param name="startDelay">Seconds, for a sound that does not start at once. At 0 the caller starts it.</param>
    [Unbuilt("toolkit")]
    public AudioEventInstance? PlaySound(
        string soundId,
        bool playAsMusic = false,
        bool startImmediately = true,
        SceneObject? obj = null,
        float startDelay = 0)
    {
        if (soundId.Length == 0)
            return null;
        Asked?.Invoke(soundId);
        if (!AudioBankUtils.Instance.RequiredBanksLoaded())
            return null;
        if (Runtime.Sounds.Create(soundId, playAsMusic ? SoundGroup.Music : null) is not { } sound)
            return null;
        var instance = new AudioEventInstance(soundId, sound);
        if (startImmediately)
            instance.Start();
        else if (startDelay > 0)
            DelayedCallbackExecutor.Instance.Add(instance.Start, startDelay);
        return instance;
    }

    /// <summary>A line that somebody speaks.</summary>
    public AudioEventInstance? PlayVO(string voId) => PlaySound(voId);

    /// <summary>What is to play where the player is, <see cref="MusicManager"/> knows.</summary>
    public AudioEventInstance? PlayMusic(string musicId) => PlaySound(musicId, playAsMusic: true);

    public void PauseAllAudio(bool pause) =>
        Runtime.Sounds.Effects.IsPaused = Runtime.Sounds.Music.IsPaused = pause;

    /// <summary>In seconds; 0 for a sound that no bank has.</summary>
    public float GetEventLength(string soundId) => (float)(Runtime.Sounds.Find(soundId)?.Length ?? 0);

    private static void Choose(SoundBus bus, string preference, bool isOn)
    {
        var value = isOn ? 1 : 0;
        bus.Volume = value;
        Runtime.Preferences.SetInteger(preference, value);
    }
}
