using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Moves a dish in an arc from its station into the heroine's hand, and tilts it while she runs. What the cook puts on a
/// plate appears there.
/// </summary>
[FrameOrder(2)]
public sealed class CarriedDishMotion : Component
{
    private const float LagSeconds = 0.06f;

    /// <summary>Degrees per unit of lag.</summary>
    private const float Degrees = 45;

    private const float MaxDegrees = 10;

    /// <summary>Parent of the dish and plate, offset from the hand.</summary>
    [Authored] internal Transform m_Body = null!;

    [Authored] internal SpriteRenderer m_Picture = null!;

    private bool m_WasShown;
    private Arc m_Way;
    private float m_LaggingX;

    protected override void Enabled() => m_WasShown = false;

    protected override void LateFrame()
    {
        var hand = Transform.Position;
        if (m_Picture.IsEnabled && !m_WasShown)
            (m_Way, m_LaggingX) = (IsCarried() && LastVisit.Place is { } station ? Arc.Toss(station) : default, hand.X);
        m_WasShown = m_Picture.IsEnabled;
        m_LaggingX = float.Lerp(hand.X, m_LaggingX, MathF.Exp(-Runtime.Clock.FrameTime / LagSeconds));
        m_Body.Position = m_Way.Advance(hand);
        m_Body.LocalAngles = new Vector3(0, 0, Math.Clamp(Degrees * (hand.X - m_LaggingX), -MaxDegrees, MaxDegrees));
    }

    private bool IsCarried() => SceneObject.FindAbove<LastVisit>() != null;
}
