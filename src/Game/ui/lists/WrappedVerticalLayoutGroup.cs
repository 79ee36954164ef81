using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Arranges items one below the other.</summary>
public sealed class WrappedVerticalLayoutGroup : AWrappedHorizontalOrVerticalLayoutGroup
{
    private protected override Axis Line => Axis.Vertical;
}
