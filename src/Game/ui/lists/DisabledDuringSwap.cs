using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What would pull moving children back.</summary>
public sealed class DisabledDuringSwap
{
    public LayoutGroup? layoutGroup;
    public ScrollView? scrollRect;
}
