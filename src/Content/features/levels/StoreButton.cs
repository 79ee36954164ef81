using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Leads from a level to the store of its restaurant.</summary>
internal static class StoreButton
{
    public static ButtonAdv Add(Pane pane, float x, float y)
    {
        var store = pane.RoundButton(Tone.Honey, "icon-bag", x, y, 33, badge: "1");
        store.SceneObject.Name = "To the store";
        return store;
    }

    /// <summary>How many upgrades the player can buy.</summary>
    public static void AddCount(ButtonAdv store)
    {
        var badge = store.SceneObject.AddComponent<VenueStoreNotificationBadgeController>();
        badge.m_StoreBadge = store.SceneObject.FindChild("Face/Badge");
        badge.m_BadgeNumber = badge.m_StoreBadge!.FindBelow<Label>(withInactive: true);
    }
}
