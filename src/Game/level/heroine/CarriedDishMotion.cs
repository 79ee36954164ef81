using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Moves a dish in an arc from its station into the heroine's hand, or from the cook onto his counter, and tilts it while
/// she runs.
/// </summary>
[FrameOrder(2)]
public sealed class CarriedDishMotion : Component
{
    private const float LagSeconds = 0.06f;

    /// <summary>Degrees per unit of lag.</summary>
    private const float Degrees = 45;

    private const float MaxDegrees = 10;

    /// <summary>Offset from the cook's feet to his hands.</summary>
    private static readonly Vector3 s_CooksHands = new(0, 0.9f, 0);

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
            (m_Way, m_LaggingX) = (FindWay(), hand.X);
        m_WasShown = m_Picture.IsEnabled;
        m_LaggingX = float.Lerp(hand.X, m_LaggingX, MathF.Exp(-Runtime.Clock.FrameTime / LagSeconds));
        m_Body.Position = m_Way.Advance(hand);
        m_Body.LocalAngles = new Vector3(0, 0, Math.Clamp(Degrees * (hand.X - m_LaggingX), -MaxDegrees, MaxDegrees));
    }

    /// <summary>Returns how the dish arrives. On other stations than the cook's counter it is there at once.</summary>
    private Arc FindWay()
    {
        var context = Contexts.sharedInstance.game;
        if (LastVisit.FindHolder(SceneObject) is not { } place)
            return LastVisit.Place is { } station ? Arc.Toss(station) : default;
        var cook = GameEntityLink.GetLinkedTransform(context.venueHelperEntity);
        return cook != null && context.venueHelperSupplyStationsEntity is { hasSupplyQueue: true } counter
            && SupplyDequeueSystem.QueueContains(counter, place, context)
            ? Arc.Serve(cook.Position + s_CooksHands)
            : default;
    }
}
