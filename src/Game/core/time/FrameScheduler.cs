namespace Marrowick.Game;

/// <summary>Counts frames. Its owner updates it once a frame and then asks one of the two tests.</summary>
public sealed class FrameScheduler
{
    public bool enabled;

    /// <summary>Since the last reset.</summary>
    public int frame;

    public int interval;
    public int nextInterval;

    public void Update()
    {
        frame = enabled ? frame + 1 : 0;
        if (enabled)
            nextInterval = interval;
    }

    /// <summary>True once every interval.</summary>
    public bool RepeatLastInterval()
    {
        if (!enabled || frame < nextInterval)
            return false;
        var isExact = frame == nextInterval || nextInterval == 0;
        frame = 0;
        return isExact;
    }

    /// <summary>Asked several times after one update, each call answers one interval after the one before.</summary>
    public bool TryNextInterval()
    {
        if (!enabled || frame < nextInterval)
            return false;
        nextInterval += interval;
        return frame == nextInterval;
    }
}
