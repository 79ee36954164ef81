namespace Marrowick.Content;

internal abstract class Instrument
{
    /// <summary>Renders one note until it has faded out.</summary>
    public abstract float[] Play(in Note note);
}
