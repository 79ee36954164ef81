using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows an object while a station that only counts its stock is not empty.</summary>
public sealed class ShownWhileStocked : Component
{
    [Authored] internal SceneObject m_Shown = null!;

    protected override void Frame() => m_Shown.IsActive =
        GameEntityLink.GetLinkedEntity(SceneObject) is { hasQuantity: true, quantity.amount: > 0 };
}
