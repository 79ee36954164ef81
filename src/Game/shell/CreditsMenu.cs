/*
 * Closes the credits window when its button is pressed, with a sound, and leaves the scene through
 * the callback of CloseThen.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Names all who have made the game.</summary>
public sealed class CreditsMenu : Component
{
    [Authored] internal WindowMotion? m_Window;

    public void OnCloseButton()
    {
        // A second press during the closing motion would otherwise repeat the sound and the
        // closing.
        if (m_Window == null || m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        m_Window.CloseThen(() => m_Window.LeaveScene());
    }
}
