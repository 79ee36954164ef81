using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One item below the other.</summary>
public sealed class WrappedVerticalLayoutGroup : AWrappedHorizontalOrVerticalLayoutGroup
{
    private protected override Axis Line => Axis.Vertical;
}
