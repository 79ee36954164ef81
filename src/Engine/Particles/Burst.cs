namespace Marrowick.Engine;

/// <summary>Many particles at once.</summary>
public record struct Burst
{
    /// <summary>Seconds from the start of each round.</summary>
    public float Time;

    public int Count;

    public Burst(float time, int count)
    {
        Time = time;
        Count = count;
    }
}
