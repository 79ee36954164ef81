namespace Marrowick.Engine;

/// <summary>Emits many particles at once.</summary>
public record struct Burst
{
    /// <summary>Seconds after the start of each cycle.</summary>
    public float Time;

    public int Count;

    public Burst(float time, int count)
    {
        Time = time;
        Count = count;
    }
}
