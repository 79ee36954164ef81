using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Components to disable during a swap, because they would move the children back.</summary>
public sealed class DisabledDuringSwap
{
    public LayoutGroup? layoutGroup;
    public ScrollView? scrollRect;
}
