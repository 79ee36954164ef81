/*
 * Polls NotificationCountDeterminer at the start and in each frame, and touches the badge only
 * when the count differs from the one last displayed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Badge with a number, hidden at 0.</summary>
public class NotificationBadgeController : Component
{
    [Authored] internal SceneObject m_BadgeRoot;
    [Authored] internal Label? m_NumberText;

    /// <summary>
    /// -1 differs from 0, so the first update hides the badge even if there is nothing to count.
    /// </summary>
    private int m_DisplayedNotificationCount = -1;

    /// <summary>Called in every frame.</summary>
    public Func<int>? NotificationCountDeterminer { get; set; }

    /// <summary>
    /// Without a determiner the count is 0.
    /// </summary>
    internal int Count => NotificationCountDeterminer?.Invoke() ?? 0;

    public void UpdateDisplay()
    {
        var count = Count;
        if (count == m_DisplayedNotificationCount)
            return;
        m_DisplayedNotificationCount = count;
        SceneNodeView.SetActive(m_BadgeRoot, count >= 1);
        if (count >= 1 && m_NumberText != null)
            m_NumberText.Text = StringUtils.FormatNumber(count);
    }

    protected override void Started() => UpdateDisplay();

    protected override void Frame() => UpdateDisplay();
}
