/*
 * Plays test sounds through AudioManager and keeps one tap instance, prepared in Started but not
 * yet playing, which StartLoop starts. StopLoop stops it and prepares a fresh one for the next
 * start.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button handlers of the sound test scene.</summary>
public sealed class TestAudio : Component
{
    private const string Effect = "event:/sfx/general_gameplay/pimsy_frenzy_activate";
    private const string Tap = "event:/sfx/general_ui/tap_generic_positive_1";

    private AudioEventInstance? m_EventInstance;

    public void PlayEffect()
    {
        AudioManager.Instance.PlaySound(Effect);
        Log.Debug($"{Effect} takes {AudioManager.Instance.GetEventLength(Effect)} s");
    }

    public void PlayTap() => AudioManager.Instance.PlaySound(Tap);

    public void StopMusic() => MusicManager.Instance.StopMusic();

    public void StartLoop()
    {
        // Pressing the button again while the instance plays does nothing.
        if (m_EventInstance is { } prepared && !prepared.IsPlaying())
            prepared.Start();
    }

    /// <summary>Fades the loop out and prepares the next one.</summary>
    public void StopLoop()
    {
        // Stop must come first, because PrepareLoop overwrites the only reference held here to the
        // playing instance.
        m_EventInstance?.Stop(1);
        PrepareLoop();
    }

    protected override void Started() => PrepareLoop();

    private void PrepareLoop() =>
        m_EventInstance = AudioManager.Instance.PlaySound(Tap, startImmediately: false);
}
