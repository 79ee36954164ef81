/*
 * Keeps one count for two views. Show pushes it to the meter after each change, while the badge
 * gets a delegate that reads it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class GalleryMeters : Component
{
    private const int Most = 5;

    [Authored] internal ProgressBarMeter m_Meter;
    [Authored] internal NotificationBadgeController m_Badge;

    private int m_Count = 2;

    /// <summary>Starts again at 0 after the meter is full.</summary>
    public void AddOne()
    {
        // From 2 the count goes 3, 4, 5 and then 1, since 5 % 5 + 1 is 1.
        m_Count = m_Count % Most + 1;
        Show();
    }

    public void ReadAll()
    {
        m_Count = 0;
        Show();
    }

    protected override void Started()
    {
        m_Badge.NotificationCountDeterminer = () => m_Count;
        Show();
    }

    private void Show() => m_Meter.SetProgress(new ProgressUnit(m_Count, Most));
}
