using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Measures how long something takes, under a name.</summary>
public sealed class ProfilerSampler(string name)
{
    public string Name { get; } = name;

    /// <summary>Of the last measure.</summary>
    public double Milliseconds { get; private set; }

    public void Measure(Action work)
    {
        var start = Runtime.Clock.RealTime;
        work();
        Milliseconds = (Runtime.Clock.RealTime - start) * 1000;
    }

    public override string ToString() => $"{Name}: {Milliseconds:F2} ms";
}
