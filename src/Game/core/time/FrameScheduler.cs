namespace Marrowick.Game;

/// <summary>Frame counter. The owner updates it once a frame and then calls one of the two tests.</summary>
public sealed class FrameScheduler
{
    public bool enabled;

    /// <summary>Frames since the last reset.</summary>
    public int frame;

    public int interval;
    public int nextInterval;

    public void Update()
    {
        frame = enabled ? frame + 1 : 0;
        if (enabled)
            nextInterval = interval;
    }

    /// <summary>Returns true once per interval.</summary>
    public bool RepeatLastInterval()
    {
        if (!enabled || frame < nextInterval)
            return false;
        var isExact = frame == nextInterval || nextInterval == 0;
        frame = 0;
        return isExact;
    }

    /// <summary>When called several times after one update, each call tests the next interval.</summary>
    public bool TryNextInterval()
    {
        if (!enabled || frame < nextInterval)
            return false;
        nextInterval += interval;
        return frame == nextInterval;
    }
}
