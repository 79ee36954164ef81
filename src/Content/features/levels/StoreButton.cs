using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Button that leads from a level to the store of its restaurant.</summary>
internal static class StoreButton
{
    private const float Radius = 33;

    /// <param name="isCounting">Whether it shows how many things the player can have there.</param>
    public static ButtonAdv Add(Pane pane, float x, float y, bool isCounting = true)
    {
        // Not the arrow: on guests, it says that something can be done now.
        var store = pane.RoundButton(Tone.Honey, "icon-pot", x, y, Radius, badge: isCounting ? "1" : null);
        store.SceneObject.Name = "To the store";
        var style = TextStyle.On(Tone.Teal, 21) with { Contour = Palette.Ink };
        var name = pane.Label("Upgrades", style, new Rect(Radius - 62, Radius + 40, 132, 28));
        Pane.Localize(name, "VenueStore:Open");
        // The pane of a window that grows from nothing has no scale to convert from.
        name.SceneObject.SetParent(store.SceneObject, keepWorld: false);
        if (isCounting)
            AddCount(store);
        return store;
    }

    /// <summary>Shows on the badge of a round button how many upgrades and gifts the player can have in the store.</summary>
    public static void AddCount(ButtonAdv store)
    {
        var badge = store.SceneObject.AddComponent<VenueStoreNotificationBadgeController>();
        badge.m_StoreBadge = store.SceneObject.FindChild("Face/Badge")!;
        badge.m_BadgeNumber = badge.m_StoreBadge.FindBelow<Label>(withInactive: true)!;
    }
}
