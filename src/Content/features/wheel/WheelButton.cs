using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Button in the corner of the town, at the end of the row, for the prize wheels and mini-games.</summary>
internal static class WheelButton
{
    public static void AddTo(Pane slot, MapHUD hud, ContentBuild build)
    {
        hud.m_GGWAssetRequirements = build.AssetSets.Find(AssetRequirementNames.kGGWDLC);
        Add<GGWMapHudButton>(slot, "icon-wheel", FeatureUnlockType.GGW, "Map:Wheels")
            .onTapped.Calls(hud, h => h.OnGGWButtonClicked);
    }

    public static void AddGames(Pane slot, MapHUD hud, ContentBuild build)
    {
        hud.m_MinigameAssetRequirements = build.AssetSets.Find(AssetRequirementNames.kMinigameDLC);
        Add<MinigameMapHudButton>(slot, "icon-minigames", FeatureUnlockType.MiniGames, "Map:Games")
            .onTapped.Calls(hud, h => h.OnMinigameButtonClicked);
    }

    private static ButtonAdv Add<T>(Pane slot, string icon, FeatureUnlockType feature, string name)
        where T : AMapHudCountButton<T>, new()
    {
        const float middle = ShopButton.Width / 2, height = 54, radius = ShopButton.Radius;
        slot.Object.AddComponent<MakeAvailableForFeature>().featureUnlockType = feature;
        var group = slot.Object.AddComponent<CanvasGroup>();
        var button = slot.RoundButton(Tone.Teal, icon, middle, height, radius);
        ShopButton.AddName(slot, name, name);
        var count = slot.Object.AddComponent<T>();
        count.m_CanvasGroup = group;
        count.m_NotificationBadge = slot.Part("Count", new Rect(middle - radius, 6, 2 * radius, 2 * radius)).CountBadge();
        return button;
    }
}
