namespace Marrowick.Engine;

/// <summary>Arranges the children from top to bottom.</summary>
public sealed class ColumnLayout : LineLayout
{
    private protected override Axis Line => Axis.Vertical;
}
