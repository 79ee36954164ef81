/*
 * Passes a fixed text and an authored colour to an info panel, and switches the log on through a
 * flag that ShowLog sets to true.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows sample notifications.</summary>
public sealed class GalleryNotes : Component
{
    [Authored] internal ItemInfoPanel m_Note;
    [Authored] internal Colour m_Colour;
    [Authored] internal OnLogsEnabledInstantiator m_Log;

    public void TellAboutSoup() => m_Note.SetInfo(m_Colour, "Soup of the day", "Warm, and quickly done.");

    /// <summary>Creates the log on first use.</summary>
    public void ShowLog() => m_Log.IsEnabled = true;
}
