namespace Marrowick.Engine;

/// <summary>A named position in a sound, for which an event is raised.</summary>
public sealed class SoundMarker
{
    public string Name = "";

    /// <summary>In samples from the start of the event.</summary>
    public int Place;

    /// <summary>Samples after which it repeats, such as the length of a loop; 0 for no repetition.</summary>
    public int Interval;

    /// <summary>Returns its first place at or after the position, or its only one.</summary>
    internal double FindNext(double position) => Interval > 0 && position > Place
        ? Place + Math.Ceiling((position - Place) / Interval) * Interval
        : Place;
}
