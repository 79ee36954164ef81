using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Measures the duration of a named operation.</summary>
public sealed class ProfilerSampler(string name)
{
    public string Name { get; } = name;

    /// <summary>Duration of the last measurement.</summary>
    public double Milliseconds { get; private set; }

    public void Measure(Action work)
    {
        var start = Runtime.Clock.RealTime;
        work();
        Milliseconds = (Runtime.Clock.RealTime - start) * 1000;
    }

    public override string ToString() => $"{Name}: {Milliseconds:F2} ms";
}
