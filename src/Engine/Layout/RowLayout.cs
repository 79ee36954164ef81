namespace Marrowick.Engine;

/// <summary>The children side by side, from left to right.</summary>
public sealed class RowLayout : LineLayout
{
    private protected override Axis Line => Axis.Horizontal;
}
