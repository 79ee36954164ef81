namespace Marrowick.Engine;

/// <summary>A component that tells layouts the size that its rectangle needs.</summary>
public interface ILayoutItem
{
    /// <summary>
    /// Called for the width first; when it is called for the height, the rectangle has its final width.
    /// </summary>
    LayoutSize GetLayoutSize(Axis axis);
}
