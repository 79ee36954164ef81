using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Button in the corner of the town for the van's levels, visible while the fish van is open.</summary>
internal static class VanButton
{
    public static void AddTo(Pane slot, ContentBuild build)
    {
        const float middle = ShopButton.Width / 2;
        var shown = slot.Layer("Shown");
        var view = slot.Object.AddComponent<CookEventMapHudButton>();
        view.m_RequiredBundles = build.AssetSets.Find(AssetRequirementNames.kCookingEventDLC);
        shown.RoundButton(ShopButton.Tone, "icon-van", middle, ShopButton.Middle, ShopButton.Radius)
            .onTapped.Calls(view, v => v.OnPressed);
        ShopButton.AddName(shown, "Van", "Map:Van");
        view.m_TimeRemaining = shown.Pill("2d 4h", middle + 40, 0);
        view.m_EnableDisableRoots = [slot.Object];
    }
}
