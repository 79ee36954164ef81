using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Order bubble: a second one behind it, of guests who will order something else after these dishes. It looks out above
/// recipes, which would cover its dots.
/// </summary>
[FrameOrder(3)]
public sealed class MoreToComeMark : Component
{
    [Authored] internal SceneObject m_Mark = null!;

    /// <summary>Any recipe of the bubble.</summary>
    [Authored] internal DishSteps m_Steps = null!;

    /// <summary>Distance by which recipes raise the second bubble.</summary>
    [Authored] internal float m_Rise;

    /// <summary>The first bubble, and its height when it is open.</summary>
    [Authored] internal MeshRenderer m_Bubble = null!;
    [Authored] internal float m_Height;

    protected override void Enabled() => m_Mark.IsActive = false;

    protected override void LateFrame()
    {
        var context = Contexts.sharedInstance.game;
        m_Mark.IsActive = GameEntityLink.GetLinkedEntity(SceneObject) is { } bubble
            && GameNodeUtils.FindInParents(bubble, context, CustomerStationUtils.IsCustomerStation) is { } table
            && CustomerUtils.FindFirstCustomer(table, context) is { } party
            && WillOrderAgain(party);
        if (!m_Mark.IsActive)
            return;
        var place = m_Mark.Transform;
        var size = m_Bubble.Mesh == null ? 0 : Math.Min(1, (m_Bubble.Mesh.Bounds.Max.Y - m_Bubble.Mesh.Bounds.Min.Y) / m_Height);
        place.LocalScale = new Vector3(size, size, 1);
        place.LocalPosition = m_Steps.FindShownArea() is { } recipes
            ? new Vector3(m_Mark.Parent!.Transform.FromWorld((recipes.Min + recipes.Max) / 2).X, m_Rise, 0)
            : Vector3.Zero;
    }

    private static bool WillOrderAgain(GameEntity party) =>
        CustomerUtils.IsWaitingForRequest(party)
        && CustomerStationUtils.GetNextPartyOrder(party) is { customerState: CustomerState.Consuming, supplies: [_, ..] next }
        && !next.Contains(SupplyUtils.kDispenserDrain);
}
