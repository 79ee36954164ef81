namespace Marrowick.Engine;

public enum VerticalAlignment
{
    Top,

    /// <summary>Between the tops of the capitals in the first line and the baseline of the last one.</summary>
    Middle,

    Bottom,
}
