using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Part of an order's display. Hides the order until the guests who gave it are on their chairs.</summary>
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
        if (!HaveArrived())
            Show(Hidden);
    }

    protected override void LateFrame()
    {
        if (m_Size < 1 && HaveArrived())
            Show(Math.Min(1, m_Size + Runtime.Clock.FrameTime / OpeningSeconds));
    }

    protected override void Disabled() => Show(1);

    private bool HaveArrived() =>
        Array.TrueForAll(CustomerFigureMotion.FindAt(m_Place), static guest => guest.HasArrived);

    private void Show(float size)
    {
        m_Size = size;
        m_Order.LocalScale = new Vector3(size, size, 1);
    }
}
