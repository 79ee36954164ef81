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
        name.SceneObject.AddComponent<TouchArea>();
        if (isCounting)
            AddCount(pane, store, Radius);
        return store;
    }

    /// <summary>Shows on a round button how many upgrades the player can buy in the store, or that gifts wait there.</summary>
    public static void AddCount(Pane pane, ButtonAdv store, float radius)
    {
        var face = store.SceneObject.FindChild("Face")!;
        var badge = store.SceneObject.AddComponent<VenueStoreNotificationBadgeController>();
        badge.m_StoreBadge = face.FindChild("Badge")!;
        badge.m_BadgeNumber = badge.m_StoreBadge.FindBelow<Label>(withInactive: true)!;
        badge.m_Gift = pane.Picture("icon-gift", 1.85f * radius, 0.5f * radius, 0.74f);
        badge.m_Gift.SceneObject.SetParent(face, keepWorld: false);
    }
}
