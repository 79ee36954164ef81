/*
 * Counts taps and writes the total to a label, and activates a window on request. Without a label
 * the count still goes on.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows which taps arrive in the gallery.</summary>
public sealed class GalleryPage : Component
{
    [Authored] internal Label? m_Counter;
    [Authored] internal SceneObject m_Window;
    private int m_TapCount;

    public void CountTap()
    {
        m_TapCount++;
        if (m_Counter != null)
            m_Counter.Text = $"{m_TapCount}";
    }

    public void OpenWindow() => m_Window.IsActive = true;
}
