using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Has something to tell.</summary>
public sealed class GalleryNotes : Component
{
    [Authored] internal ItemInfoPanel? m_Note;
    [Authored] internal Colour m_Colour;
    [Authored] internal OnLogsEnabledInstantiator? m_Log;

    public void TellAboutSoup()
    {
        if (m_Note != null)
            m_Note.SetInfo(m_Colour, "Soup of the day", "Warm, and quickly done.");
    }

    /// <summary>Nothing of it is there before.</summary>
    public void ShowLog()
    {
        if (m_Log != null)
            m_Log.IsEnabled = true;
    }
}
