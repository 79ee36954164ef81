using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays the sound of the <see cref="AudioPlayer"/> on the same object at random intervals.</summary>
public sealed class MapAmbience : Component
{
    /// <summary>Seconds between two sounds, like the next field.</summary>
    [Authored] internal float m_ShortestPause;

    [Authored] internal float m_LongestPause;

    protected override void Started() => StartRoutine(Play(GetComponent<AudioPlayer>()!));

    private IEnumerator<Wait> Play(AudioPlayer player)
    {
        yield return Wait.Seconds(m_ShortestPause / 2);
        while (true)
        {
            if (!SceneManager.Instance.IsTransitioning)
                player.PlayAudioEvent();
            yield return Wait.Seconds(Runtime.Random.Range(m_ShortestPause, m_LongestPause));
        }
    }
}
