namespace Marrowick.Game;

/// <summary>What can be done with a running performance sample.</summary>
public enum PerfAction
{
    PAUSE = 0,
    RESUME = 1,
    DROP = 2,
}
