/*
 * Puts the map entries for the prize wheels and for the mini-games on a given pane. Both public
 * methods first give the HUD its asset requirement, then let the shared Add<T> equip the pane, and
 * finally route taps to a handler of the HUD.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Button in the corner of the town, at the end of the row, for the prize wheels and mini-games.</summary>
internal static class WheelButton
{
    public static void AddTo(Pane slot, MapHUD hud, ContentBuild build)
    {
        hud.m_GGWAssetRequirements = build.AssetSets.Find(AssetRequirementNames.kGGWDLC);
        const float radius = ShopButton.Radius;
        var (button, count) = Add<GGWMapHudButton>(slot, "icon-wheel", FeatureUnlockType.GGW, "Map:Wheels");
        button.onTapped.Calls(hud, h => h.OnGGWButtonClicked);
        // The badge is centred on the button, because it starts one radius left of the middle and
        // is two radii wide. The mini-games drop the returned place and so get no badge.
        count.m_NotificationBadge =
            slot.Part("Count", new Rect(ShopButton.Width / 2 - radius, 6, 2 * radius, 2 * radius)).CountBadge();
    }

    public static void AddGames(Pane slot, MapHUD hud, ContentBuild build)
    {
        hud.m_MinigameAssetRequirements = build.AssetSets.Find(AssetRequirementNames.kMinigameDLC);
        Add<MinigameMapHudButton>(slot, "icon-minigames", FeatureUnlockType.MiniGames, "Map:Games").Button
            .onTapped.Calls(hud, h => h.OnMinigameButtonClicked);
    }

    private static (ButtonAdv Button, T Place) Add<T>(Pane slot, string icon, FeatureUnlockType feature, string name)
        where T : AMapHudButton<T>, new()
    {
        slot.Object.AddComponent<MakeAvailableForFeature>().featureUnlockType = feature;
        var group = slot.Object.AddComponent<CanvasGroup>();
        var button = ShopButton.AddButton(slot, icon, name, name);
        var place = slot.Object.AddComponent<T>();
        place.m_CanvasGroup = group;
        return (button, place);
    }
}
