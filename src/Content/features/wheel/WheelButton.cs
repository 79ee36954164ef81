using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>In the corner of the town, at the end of the row. It leads to the prize wheels.</summary>
internal static class WheelButton
{
    public static void AddTo(Pane slot, MapHUD hud, ContentBuild build)
    {
        const float middle = ShopButton.Width / 2, height = 54;
        slot.Object.AddComponent<MakeAvailableForFeature>().featureUnlockType = FeatureUnlockType.GGW;
        var group = slot.Object.AddComponent<CanvasGroup>();
        var button = slot.RoundButton(Tone.Teal, "icon-wheel", middle, height, ShopButton.Radius);
        button.onTapped.Calls(hud, h => h.OnGGWButtonClicked);
        hud.m_GGWAssetRequirements = build.AssetSets.Find(AssetRequirementNames.kGGWDLC);
        ShopButton.AddName(slot, "Wheels", "Map:Wheels");
        var count = slot.Object.AddComponent<GGWMapHudButton>();
        count.m_CanvasGroup = group;
        count.m_NotificationBadge = slot.Part(
            "Spins", new Rect(middle - ShopButton.Radius, 6, 2 * ShopButton.Radius, 2 * ShopButton.Radius)).CountBadge();
    }
}
