namespace Marrowick.Engine;

public enum VerticalAlignment
{
    Top,

    /// <summary>Centres between the top of the first line's capitals and the baseline of the last line.</summary>
    Middle,

    Bottom,
}
