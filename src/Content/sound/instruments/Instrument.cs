namespace Marrowick.Content;

/// <summary>Instrument of the band.</summary>
internal abstract class Instrument
{
    /// <summary>Renders one note until it has faded out.</summary>
    public abstract float[] Play(in Note note);
}
