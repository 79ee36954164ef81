using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Place of a guest in a kitchen, where food finds its guest by itself. On a click on the guest, the cook says so.
/// </summary>
public sealed class GuestAtHatch : Component
{
    /// <summary>Middle of the guest, from the feet, and half of the size, in world units.</summary>
    [Authored] internal Vector2 m_Middle;

    /// <inheritdoc cref="m_Middle"/>
    [Authored] internal Vector2 m_Reach;

    protected override void Frame()
    {
        if (CoveredPlace.FindClick() is not { } point || Runtime.Physics.Cast(point, Vector2.Zero) is not null)
            return;
        var away = Vector2.Abs(point - Transform.Position.AsVector2() - m_Middle);
        var context = Contexts.sharedInstance.game;
        if (away.X < m_Reach.X && away.Y < m_Reach.Y
            && CustomerUtils.FindFirstCustomer(GameEntityLink.GetLinkedEntity(SceneObject), context) is not null)
            HelperUtils.AddSpeechBubble(context, "HelperClickFood");
    }
}
