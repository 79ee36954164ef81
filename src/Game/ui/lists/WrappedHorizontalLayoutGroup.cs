using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Arranges items side by side.</summary>
public sealed class WrappedHorizontalLayoutGroup : AWrappedHorizontalOrVerticalLayoutGroup
{
    private protected override Axis Line => Axis.Horizontal;
}
