/*
 * Holds the music and sound switches for a concrete audio implementation and saves them in the
 * preferences. A subclass supplies playback and UpdateVolumeLevels, and has to call LoadPrefs to
 * restore saved choices; until then both switches are on. Setting either property goes through
 * Choose, which stores the value, has the volumes updated and then saves.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stores which kinds of sound the player has turned off.</summary>
public abstract class AAudioManagerImpl : IAudioManagerImpl
{
    private const string MusicPreference = "AudioManager/enableMusic";
    private const string SoundPreference = "AudioManager/enableSound";

    private bool m_MusicEnabled = true;
    private bool m_SoundEnabled = true;

    public virtual bool MusicEnabled
    {
        get => m_MusicEnabled;
        set => Choose(ref m_MusicEnabled, MusicPreference, value);
    }

    public virtual bool SoundEffectsEnabled
    {
        get => m_SoundEnabled;
        set => Choose(ref m_SoundEnabled, SoundPreference, value);
    }

    public abstract AudioEventInstance? PlaySound(
        string soundId, bool playAsMusic, bool startImmediately, SceneObject? obj, float startDelay);

    public abstract AudioEventInstance? PlayMusic(string musicId);

    public abstract int GetEventLength(string soundId);

    public abstract void PauseAllAudio(bool pause);

    public abstract void Destroy();

    public abstract void Update();

    /// <summary>
    /// Fills the fields directly, so the volumes are not updated here. A preference that was never
    /// saved counts as 1, which is on.
    /// </summary>
    protected void LoadPrefs()
    {
        m_MusicEnabled = Runtime.Preferences.GetInteger(MusicPreference, 1) > 0;
        m_SoundEnabled = Runtime.Preferences.GetInteger(SoundPreference, 1) > 0;
    }

    protected abstract void UpdateVolumeLevels();

    private void Choose(ref bool choice, string preference, bool isOn)
    {
        // UpdateVolumeLevels takes no argument, so the new value must be stored first for the
        // subclass to see it.
        choice = isOn;
        UpdateVolumeLevels();
        Runtime.Preferences.SetInteger(preference, isOn ? 1 : 0);
    }
}
