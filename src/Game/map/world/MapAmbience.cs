using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Ambient sound played at random intervals.</summary>
public sealed class MapAmbience : Component
{
    [Authored] internal string m_SoundId = "";

    /// <summary>Seconds between two sounds, like the next field.</summary>
    [Authored] internal float m_ShortestPause;

    [Authored] internal float m_LongestPause;

    protected override void Started() => StartRoutine(Play());

    private IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(m_ShortestPause / 2);
        while (true)
        {
            if (!SceneManager.Instance.IsTransitioning)
                AudioManager.Instance.PlaySound(m_SoundId);
            yield return Wait.Seconds(Runtime.Random.Range(m_ShortestPause, m_LongestPause));
        }
    }
}
