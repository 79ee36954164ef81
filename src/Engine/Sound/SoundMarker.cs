namespace Marrowick.Engine;

/// <summary>A named position in a sound, for which an event is raised.</summary>
public sealed class SoundMarker
{
    public string Name = "";

    /// <summary>In samples from the start of the event.</summary>
    public int Place;

    /// <summary>Samples after which it repeats, such as the length of a loop; 0 for no repetition.</summary>
    public int Interval;
}
