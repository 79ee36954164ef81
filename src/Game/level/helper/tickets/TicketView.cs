using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Highlights the ticket that the helper is working on.</summary>
public sealed class TicketView : Component
{
    [Authored] internal SpriteRenderer m_Paper;
    [Authored] internal Sprite m_Waiting;
    [Authored] internal Sprite m_Cooking;

    protected override void Frame() => m_Paper.Sprite =
        GameEntityLink.GetLinkedEntity(SceneObject) is { isVenueHelperProcess: true } ? m_Cooking : m_Waiting;
}
