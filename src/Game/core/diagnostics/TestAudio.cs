using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What the buttons of a test scene do to try the sound.</summary>
public sealed class TestAudio : Component
{
    private const string Tap = "event:/sfx/general_ui/tap_generic_positive_1";

    private AudioEventInstance? m_EventInstance;

    public void PlayEffect() => AudioManager.Instance.PlaySound("event:/sfx/general_gameplay/pimsy_frenzy_activate");

    public void PlayTap() => AudioManager.Instance.PlaySound(Tap);

    /// <summary>Starts the loop, or lets it fade and prepares the next one.</summary>
    public void SwitchLoop()
    {
        if (m_EventInstance is { } playing && playing.IsPlaying())
        {
            playing.Stop(1);
            m_EventInstance = Prepare();
        }
        else
        {
            m_EventInstance ??= Prepare();
            m_EventInstance?.Start();
        }
    }

    private static AudioEventInstance? Prepare() => AudioManager.Instance.PlaySound(Tap, startImmediately: false);
}
