using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The ticket that the helper works on looks different from those that wait.</summary>
public sealed class TicketView : Component
{
    [Authored] internal SpriteRenderer? m_Paper;
    [Authored] internal Sprite? m_Waiting;
    [Authored] internal Sprite? m_Cooking;

    protected override void Frame()
    {
        if (m_Paper != null)
            m_Paper.Sprite =
                GameEntityLink.GetLinkedEntity(SceneObject) is { isVenueHelperProcess: true } ? m_Cooking : m_Waiting;
    }
}
