using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>In the corner of the town, once there is a shop.</summary>
internal static class ShopButton
{
    public static void AddTo(Pane screen, MapHUD hud)
    {
        const float radius = 48, size = 130;
        var corner = screen.Part("Shop", new Rect(0, 0, size, size));
        corner.Hang(Vector2.Zero, new Vector2(34 + size / 2, -28 - size / 2));
        corner.FadeWhenCovered();
        corner.Object.AddComponent<MakeAvailableForFeature>().featureUnlockType = FeatureUnlockType.VenueStore;
        var button = corner.RoundButton(Tone.Teal, "icon-shop", size / 2, 54, radius);
        button.onTapped.Calls(hud, h => h.OnGlobalStoreButtonClicked);
        var face = button.SceneObject.FindChild("Face")!;

        var icon = button.SceneObject.AddComponent<MapGlobalStoreIcon>();
        icon.m_Button = button;
        icon.m_NoOfferDefaultIcon = face.FindChild("icon-shop")!.GetComponent<Image>();
        var offer = corner.Part("Offer", new Rect(size / 2 - radius, 54 - radius, 2 * radius, 2 * radius));
        icon.m_CustomIconNode = offer.Object;
        icon.m_DefaultCustomIcon = offer.Picture("icon-shop", radius, radius, radius * 0.029f / 2);
        icon.m_OverriddenCustomIcon = offer.Part("Own", new Rect(12, 12, 72, 72)).Object.AddComponent<Image>();
        (icon.m_OverriddenCustomIcon.KeepsAspect, icon.m_OverriddenCustomIcon.TakesRays) = (true, false);

        Pane.Localize(
            corner.Label("Shop", TextStyle.On(Tone.Teal, 25) with { Contour = Palette.Ink }, new Rect(0, 96, size, 34)),
            "Map:Shop");
        corner.Part("New", new Rect(size / 2 - radius, 6, 2 * radius, 2 * radius))
            .CountBadge<GlobalStoreNotificationBadgeController>();
    }
}
