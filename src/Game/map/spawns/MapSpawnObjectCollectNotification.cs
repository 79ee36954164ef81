using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brief notice about a collected object.</summary>
public sealed class MapSpawnObjectCollectNotification : Component
{
    [Authored] internal Label m_NotificationText;

    public void Populate(string? notificationText)
    {
        if (!string.IsNullOrEmpty(notificationText))
            m_NotificationText.Text = notificationText;
    }

    /// <summary>Called at the end of the animation clip.</summary>
    public void OnFinish() => SceneObject.Destroy();
}
