namespace Marrowick.Content;

/// <summary>One of the band.</summary>
internal abstract class Instrument
{
    /// <summary>One sound, to its very end.</summary>
    public abstract float[] Play(in Note note);
}
