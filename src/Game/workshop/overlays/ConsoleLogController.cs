/*
 * Flips one flag per call of ToggleConsole, then brings the log panel, the button's text and
 * colour, and the exception toggle into line with it. Nothing is applied before the first call, so
 * the scene itself has to begin with the look of the off state.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Turns the on-screen log on and off.</summary>
public sealed class ConsoleLogController : Component
{
    public const string OffText = "<b>Console (OFF)</b>\n<i>Tap to enable</i>";

    /// <summary>Has a child with its label.</summary>
    [Authored] internal Button ConsoleButton = null!;
    [Authored] internal ConsoleLoader ConsoleLoader = null!;

    /// <summary>Active only while the log is on.</summary>
    [Authored] internal SceneObject m_ExceptionToggle;

    /// <summary>
    /// Follows the calls of ToggleConsole, not the panel: GameLog can show the same panel after an
    /// error without changing this.
    /// </summary>
    private bool m_ConsoleIsOn;

    public static string GetInfoText() => "<i>Swipe down with 3 fingers on any screen to view</i>";

    public void ToggleConsole()
    {
        m_ConsoleIsOn = !m_ConsoleIsOn;
        if (m_ConsoleIsOn)
            ConsoleLoader.Load();
        else
            ConsoleLoader.Unload();
        // The label is required and a missing one throws here, whereas the image below is
        // optional.
        ConsoleButton.SceneObject.FindBelow<Label>(withInactive: true)!.Text =
            m_ConsoleIsOn ? "<b>Console (ON)</b>\n" + GetInfoText() : OffText;
        var face = ConsoleButton.SceneObject.FindBelow<Image>(withInactive: true);
        if (face != null)
            face.Colour = m_ConsoleIsOn ? new Colour(0, 1, 0) : new Colour(0.5f, 0.5f, 0.5f);
        EnableAutoExceptionsToggle(m_ConsoleIsOn);
    }

    public void EnableAutoExceptionsToggle(bool enable) => SceneNodeView.SetActive(m_ExceptionToggle, enable);
}
