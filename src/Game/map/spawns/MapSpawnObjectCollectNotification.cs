using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Says for a moment what the player has found.</summary>
public sealed class MapSpawnObjectCollectNotification : Component
{
    [Authored] internal Label? m_NotificationText;

    public void Populate(string? notificationText)
    {
        if (m_NotificationText != null && !string.IsNullOrEmpty(notificationText))
            m_NotificationText.Text = notificationText;
    }

    /// <summary>Its clip calls it at the end.</summary>
    public void OnFinish() => SceneObject.Destroy();
}
