/*
 * Switches the map button on when created and shows its badge while the stored preference is
 * exactly 1. The preference is read anew on each update, and OnUpdateBadge does the same for an
 * event, whose content it ignores.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button that opens the collections directly.</summary>
public sealed class CollectionsMapButtonEnabler : Component
{
    private const string NotificationKey = "CollectionsNotificationEnabled";

    [Authored] internal Button m_MapButton;
    [Authored] internal SceneObject m_NotificationBadge;

    public void UpdateNotificationBadge() =>
        SceneNodeView.SetActive(m_NotificationBadge, Runtime.Preferences.GetInteger(NotificationKey) == 1);

    public void OnUpdateBadge(GameEvent? update) => UpdateNotificationBadge();

    protected override void Created()
    {
        SceneNodeView.SetActive(m_MapButton, true);
        UpdateNotificationBadge();
    }
}
