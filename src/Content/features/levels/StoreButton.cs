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
        var style = TextStyle.On(Tone.Teal, 21) with { Contour = Palette.Ink };
        var name = pane.Label("Upgrades", style, new Rect(Radius - 62, Radius + 40, 132, 28));
        Pane.Localize(name, "VenueStore:Open");
        // The corner above belongs to the rewards.
        var count = pane.Pill("2", 2 * Radius + 8, 2 * Radius - 20, size: 21);
        var pill = count.SceneObject.Parent!;
        var counter = store.SceneObject.AddComponent<UpgradesToBuyCount>();
        (counter.m_Plate, counter.m_Label) = (pill, count);
        // The pane of a window that grows from nothing has no scale to convert from.
        name.SceneObject.SetParent(store.SceneObject, keepWorld: false);
        pill.SetParent(store.SceneObject, keepWorld: false);
        if (isCounting)
            CountRewards(pane, store);
        return store;
    }

    /// <summary>Shows the number of rewards waiting in the store on the badge of a round button, beside a gift.</summary>
    public static void CountRewards(Pane pane, ButtonAdv store)
    {
        var badge = store.SceneObject.AddComponent<VenueStoreNotificationBadgeController>();
        badge.m_StoreBadge = store.SceneObject.FindChild("Face/Badge")!;
        badge.m_BadgeNumber = badge.m_StoreBadge.FindBelow<Label>(withInactive: true)!;
        pane.Picture("icon-gift", -30, 8, 0.62f).SceneObject.SetParent(badge.m_StoreBadge, keepWorld: false);
    }
}
