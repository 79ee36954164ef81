namespace Marrowick.Engine;

/// <summary>A name that is told when a sound comes to a place.</summary>
public sealed class SoundMarker
{
    public string Name = "";

    /// <summary>Samples from the start of the event.</summary>
    public int Place;

    /// <summary>Samples after which it comes again, such as the length of a loop; 0: it comes once.</summary>
    public int Interval;
}
