/*
 * Repeats a surf sound while the game is being played, from one routine that starts with the
 * component and loops without end.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sound of waves at random intervals.</summary>
public sealed class MG9SeaWaterSplashAudio : Component
{
    private const string Surf = "event:/sfx/Minigames/sea_water_splashing";

    protected override void Started() => StartRoutine(Splash());

    private static IEnumerator<Wait> Splash()
    {
        const float shortest = 1, longest = 2;
        yield return Wait.Until(MiniGamesUtil.IsAudioLoaded);
        var length = AudioEventInstance.GetEventLength(Surf);
        while (true)
        {
            yield return Wait.Until(static () => MiniGameplayManager.IsPlaying);
            // The sound's own length is part of the wait, so a 3-second sound starts again after 4
            // to 5 seconds and does not overlap itself.
            yield return Wait.Seconds(length + Runtime.Random.Range(shortest, longest));
            AudioManager.Instance.PlaySound(Surf);
        }
    }
}
