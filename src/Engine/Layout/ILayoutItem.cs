namespace Marrowick.Engine;

/// <summary>A component that tells layouts which size its rectangle wants.</summary>
public interface ILayoutItem
{
    /// <summary>Widths are asked for first: when it comes to the height, the width of the rectangle stands.</summary>
    LayoutSize GetLayoutSize(Axis axis);
}
