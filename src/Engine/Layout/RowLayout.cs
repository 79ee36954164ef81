namespace Marrowick.Engine;

/// <summary>Arranges the children from left to right.</summary>
public sealed class RowLayout : LineLayout
{
    private protected override Axis Line => Axis.Horizontal;
}
