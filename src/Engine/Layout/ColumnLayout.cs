namespace Marrowick.Engine;

/// <summary>The children one below the other.</summary>
public sealed class ColumnLayout : LineLayout
{
    private protected override Axis Line => Axis.Vertical;
}
