using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Button that leads from a level to the store of its restaurant.</summary>
internal static class StoreButton
{
    private const float Radius = 33;

    /// <param name="isCounting">Whether it shows the number of rewards waiting there.</param>
    public static ButtonAdv Add(Pane pane, float x, float y, bool isCounting = true)
    {
        var store = pane.RoundButton(Tone.Honey, "icon-upgrade", x, y, Radius, badge: isCounting ? "1" : null);
        store.SceneObject.Name = "To the store";
        var style = TextStyle.On(Tone.Teal, 18) with { Contour = Palette.Ink };
        var name = pane.Label("Upgrades", style, new Rect(Radius - 58, Radius + 42, 124, 26));
        Pane.Localize(name, "VenueStore:Open");
        name.SceneObject.AddComponent<UpgradesToBuyLabel>().m_Label = name;
        // The pane of a window that grows from nothing has no scale to convert from.
        name.SceneObject.SetParent(store.SceneObject, keepWorld: false);
        if (isCounting)
            CountRewards(store);
        return store;
    }

    /// <summary>Shows the number of rewards waiting in the store on the badge of a round button.</summary>
    public static void CountRewards(ButtonAdv store)
    {
        var badge = store.SceneObject.AddComponent<VenueStoreNotificationBadgeController>();
        badge.m_StoreBadge = store.SceneObject.FindChild("Face/Badge")!;
        badge.m_BadgeNumber = badge.m_StoreBadge.FindBelow<Label>(withInactive: true)!;
    }
}
