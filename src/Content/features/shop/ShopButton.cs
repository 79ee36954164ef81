using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>In the corner of the town, once there is a shop.</summary>
internal static class ShopButton
{
    public const float Width = 118, Radius = 46;

    public static void AddTo(Pane slot, MapHUD hud)
    {
        const float middle = Width / 2, height = 54;
        var button = slot.RoundButton(Tone.Teal, "icon-shop", middle, height, Radius);
        button.onTapped.Calls(hud, h => h.OnGlobalStoreButtonClicked);
        var face = button.SceneObject.FindChild("Face")!;

        var icon = button.SceneObject.AddComponent<MapGlobalStoreIcon>();
        icon.m_Button = button;
        icon.m_NoOfferDefaultIcon = face.FindChild("icon-shop")!.GetComponent<Image>();
        var offer = slot.Part("Offer", new Rect(middle - Radius, height - Radius, 2 * Radius, 2 * Radius));
        icon.m_CustomIconNode = offer.Object;
        icon.m_DefaultCustomIcon = offer.Picture("icon-shop", Radius, Radius, Radius * 0.029f / 2);
        icon.m_OverriddenCustomIcon = offer.Part("Own", new Rect(10, 10, 72, 72)).Object.AddComponent<Image>();
        (icon.m_OverriddenCustomIcon.KeepsAspect, icon.m_OverriddenCustomIcon.TakesRays) = (true, false);

        AddName(slot, "Shop", "Map:Shop");
        slot.Part("New", new Rect(middle - Radius, 6, 2 * Radius, 2 * Radius))
            .CountBadge<GlobalStoreNotificationBadgeController>();
        var special = slot.RoundButton(Tone.Coral, "icon-bag", 22, 18, 24);
        special.SceneObject.Name = "Special bundle";
        special.onTapped.Calls(hud, h => h.OnGlobalStoreSpecialButtonClicked);
        hud.m_SpecialBundleButton = special;
    }

    /// <summary>On the lower edge of the button.</summary>
    public static void AddName(Pane slot, string name, string id) => Pane.Localize(
        slot.Label(name, TextStyle.On(Tone.Teal, 25) with { Contour = Palette.Ink }, new Rect(8, 92, Width - 16, 34)), id);
}
