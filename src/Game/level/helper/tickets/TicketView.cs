using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Highlights the ticket that the helper is working on, and greys out all while he may not work.</summary>
public sealed class TicketView : Component
{
    private static readonly Colour s_Halted = new(0.62f, 0.62f, 0.68f, 1);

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
}
