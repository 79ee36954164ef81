using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Part of an order's display. Hides the order until the guests who gave it are on their chairs, and the player has read what
/// the last ones paid.
/// </summary>
public sealed class ArrivingOrder : Component
{
    private const float OpeningSeconds = 0.15f;

    /// <summary>Scale while hidden. What is below cannot be placed at a scale of zero.</summary>
    private const float Hidden = 0.01f;

    [Authored] internal Transform m_Order = null!;

    private GameEntity? m_Place;
    private float m_Size = 1;

    protected override void Enabled()
    {
        m_Place = GameNodeUtils.FindLinkedSceneParent(
            SceneObject, static entity => entity.isRoomStyleStation || entity.hasCustomerStation);
        if (!IsTime())
            Show(Hidden);
    }

    protected override void LateFrame()
    {
        if (m_Size < 1)
            Show(IsTime() ? Math.Min(1, m_Size + Runtime.Clock.FrameTime / OpeningSeconds) : Hidden);
    }

    protected override void Disabled() => Show(1);

    private bool IsTime() =>
        Array.TrueForAll(CustomerFigureMotion.FindAt(m_Place), static guest => guest.HasArrived)
        && (m_Place is null || !CustomerLootUtils.ShowsPay(m_Place, Contexts.sharedInstance.game));

    private void Show(float size)
    {
        m_Size = size;
        m_Order.LocalScale = new Vector3(size, size, 1);
    }
}
