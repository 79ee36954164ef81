namespace Marrowick.Game;

public static partial class AudioUtils
{
    /// <summary>
    /// Plays a sound at most this many times within the reset time, in seconds, after its first play.
    /// </summary>
    public static void PlaySoundLimitNumTimes(string audioEvent, int maxNumTimes, float resetTime)
    {
        var limits = GameState.Of<LimitedSounds>();
        if (!limits.TryGetValue(audioEvent, out var limit))
        {
            limits[audioEvent] = limit = new LimitedSoundInstance(maxNumTimes);
            DelayedCallbackExecutor.Instance.Add(() => limits.Remove(audioEvent), resetTime);
        }
        if (limit.numTimesPlayed == limit.maxNumTimes)
            return;
        limit.numTimesPlayed++;
        Play(audioEvent);
    }

    private sealed class LimitedSounds : Dictionary<string, LimitedSoundInstance>;

    private sealed class LimitedSoundInstance(int maxNumTimes)
    {
        public readonly int maxNumTimes = maxNumTimes;
        public int numTimesPlayed;
    }
}
