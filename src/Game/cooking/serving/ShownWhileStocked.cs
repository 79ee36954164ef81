using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows that a station which only counts what it has is not empty.</summary>
public sealed class ShownWhileStocked : Component
{
    [Authored] internal SceneObject m_Shown = null!;

    protected override void Frame() => m_Shown.IsActive =
        GameEntityLink.GetLinkedEntity(SceneObject) is { hasQuantity: true, quantity.amount: > 0 };
}
