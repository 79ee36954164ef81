namespace Marrowick.Game;

/// <summary>Action on a running performance sample.</summary>
public enum PerfAction
{
    PAUSE = 0,
    RESUME = 1,
    DROP = 2,
}
