using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets a toggle turn sound effects or music on and off.</summary>
public sealed class AudioMuteToggle : Component
{
    [Authored] internal Toggle m_MuteToggle;
    [Authored] internal AudioType m_AudioTypeToToggle;

    public enum AudioType
    {
        SoundEffects,
        Music,
    }

    public void OnToggle(bool isOn)
    {
        if (m_AudioTypeToToggle == AudioType.Music)
            AudioManager.Instance.MusicEnabled = isOn;
        else
            AudioManager.Instance.SoundEffectsEnabled = isOn;
    }

    protected override void Started()
    {
        var audio = AudioManager.Instance;
        var isMusic = m_AudioTypeToToggle == AudioType.Music;
        m_MuteToggle.IsChecked = isMusic ? audio.MusicEnabled : audio.SoundEffectsEnabled;
        m_MuteToggle.Changed.Add(OnToggle);
    }
}
