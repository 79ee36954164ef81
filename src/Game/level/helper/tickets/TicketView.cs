using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Highlights the ticket that the helper is working on, and greys out all while he may not work.</summary>
public sealed class TicketView : Component
{
    /// <summary>How far to the left of the rail a ticket comes down, so that it does not peep out beside the bar either.</summary>
    private const float Aside = 0.24f;

    /// <summary>Distances below the top at which it begins to move to the rail, and at which it hangs there.</summary>
    private const float Leaves = 0.4f, Arrives = 0.7f;

    private static readonly Colour s_Halted = new(0.62f, 0.62f, 0.68f, 1);

    /// <summary>Height behind the score bar, from where tickets fall. Higher ones would peep out above it.</summary>
    [Authored] internal float m_Top;

    [Authored] internal Transform m_Body;
    [Authored] internal SpriteRenderer m_Paper;
    [Authored] internal Sprite m_Waiting;
    [Authored] internal Sprite m_Cooking;

    protected override void Frame()
    {
        m_Paper.Sprite =
            GameEntityLink.GetLinkedEntity(SceneObject) is { isVenueHelperProcess: true } ? m_Cooking : m_Waiting;
        m_Paper.Colour =
            Contexts.sharedInstance.game.venueHelperEntity is { isFrozen: true } ? s_Halted : Colour.White;
    }

    protected override void LateFrame()
    {
        var fallen = m_Top - Transform.Position.Y;
        var away = Math.Clamp((Arrives - fallen) / (Arrives - Leaves), 0, 1);
        m_Body.LocalPosition = new Vector3(-Aside * away, Math.Min(0, fallen), m_Body.LocalPosition.Z);
    }
}
