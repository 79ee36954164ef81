/*
 * Hides the badge at first, then lets HelpshiftManager's updates set it through ShowCount until
 * the component is destroyed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Badge with the number of unread support messages, hidden at 0.</summary>
public sealed class UpdateHelpshiftBadge : Component
{
    [Authored] internal SceneObject m_Badge;
    [Authored] internal Label m_BadgeText;

    protected override void Started()
    {
        ShowCount(0);
        HelpshiftManager.Instance.OnNotificationCountUpdated += ShowCount;
        // Comes after subscribing, so that even an immediate answer is not missed.
        HelpshiftManager.Instance.RequestUnreadMessageCount();
    }

    protected override void Destroyed()
    {
        // The manager may already be gone when the badge is destroyed.
        if (HelpshiftManager.InstanceExists)
            HelpshiftManager.Instance.OnNotificationCountUpdated -= ShowCount;
    }

    private void ShowCount(int count)
    {
        m_BadgeText.Text = count < 1 ? "" : StringUtils.FormatNumber(count);
        SceneNodeView.SetActive(m_Badge, count >= 1);
    }
}
