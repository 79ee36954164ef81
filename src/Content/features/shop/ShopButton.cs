using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Button in the corner of the town, once the shop is open.</summary>
internal static class ShopButton
{
    public const float Width = 118, Radius = 36;

    /// <summary>Height of a slot, and of the centre of its button below the upper edge.</summary>
    public const float Height = 114, Middle = 42;

    /// <summary>Quieter than Play and the quests, which are the next steps.</summary>
    public static Tone Tone => Tone.Cream;

    private static readonly TextStyle s_NameStyle = TextStyle.Number with { Size = 22 };

    /// <summary>Fits the stall into the button: it is drawn larger than other icons.</summary>
    private const float StallScale = 0.72f;

    public static void AddTo(Pane slot, MapHUD hud)
    {
        const float middle = Width / 2, height = Middle;
        var button = AddButton(slot, "icon-shop", "Shop", "Map:Shop");
        button.onTapped.Calls(hud, h => h.OnGlobalStoreButtonClicked);
        var face = button.SceneObject.FindChild("Face")!;

        var icon = button.SceneObject.AddComponent<MapGlobalStoreIcon>();
        icon.m_Button = button;
        icon.m_NoOfferDefaultIcon = face.FindChild("icon-shop")!.GetComponent<Image>()!;
        ((CanvasTransform)icon.m_NoOfferDefaultIcon.Transform).SizeDelta *= StallScale;
        AddOffer(slot, icon, middle, height);
        slot.Part("Count", new Rect(middle - Radius, 6, 2 * Radius, 2 * Radius))
            .CountBadge<GlobalStoreNotificationBadgeController>();
    }

    /// <summary>Adds the button of the package that is sold only once. Its whole slot disappears with it.</summary>
    public static void AddSpecialTo(Pane slot, MapHUD hud)
    {
        const float middle = Width / 2, height = Middle;
        var drawn = KitDrawings.Nearest(KitDrawings.Radii, Radius);
        slot.Picture($"lip-{Tone.Name}-round-{drawn}", middle, height, Radius / drawn);
        slot.Picture($"button-{Tone.Name}-round-{drawn}", middle, height, Radius / drawn);
        slot.Picture("icon-grill-kit", middle, height, 0.7f);
        // "Offer" would promise a lower price, but it costs the same as elsewhere.
        AddWord(slot, middle, height, "Upgrade", "Map:Shop:Special:Upgrade");
        Pane.Localize(slot.Label("Grill", s_NameStyle, NamePlace(slot)), "Map:Shop:Special");
        var button = slot.AsButton();
        button.onTapped.Calls(hud, h => h.OnGlobalStoreSpecialButtonClicked);
        hud.m_SpecialBundleButton = button;
    }

    /// <summary>
    /// Adds a version with its own icon, visible during an offer. It is not golden: there is nearly always one.
    /// </summary>
    private static void AddOffer(Pane slot, MapGlobalStoreIcon icon, float middle, float height)
    {
        var offer = slot.Part("Offer", new Rect(middle - Radius, height - Radius, 2 * Radius, 2 * Radius));
        icon.m_CustomIconNode = offer.Object;
        var drawn = KitDrawings.Nearest(KitDrawings.Radii, Radius);
        icon.m_CustomIconBG = offer.Picture($"button-{Tone.Name}-round-{drawn}", Radius, Radius, Radius / drawn);
        icon.m_DefaultCustomIcon = offer.Picture("icon-shop", Radius, Radius, Radius * 0.029f * StallScale);
        icon.m_CollectionCustomIcon = offer.Picture("icon-paper-fish", Radius, Radius - 37, 0.28f);
        icon.m_OverriddenCustomIcon = offer.Part("Own", new Rect(8, 8, 56, 56)).Object.AddComponent<Image>();
        (icon.m_OverriddenCustomIcon.KeepsAspect, icon.m_OverriddenCustomIcon.TakesRays) = (true, false);
        offer.Object.SetParent(icon.SceneObject.FindChild("Face")!);
        icon.m_SaleLabel = AddWord(offer, Radius, Radius);
        icon.m_SaleLabelCollections = AddWord(offer, Radius, Radius);
    }

    /// <summary>Writes across a button that it sells something.</summary>
    /// <param name="x">Centre of the button.</param>
    private static Label AddWord(Pane pane, float x, float y, string word = "Offer", string id = "Map:Shop:Offer")
    {
        var label = pane.Label(word, TextStyle.On(Tone.Coral, 21), new Rect(x - 42, y + 6, 84, 28));
        label.Transform.LocalAngles = new Vector3(0, 0, 12);
        Pane.Localize(label, id);
        return label;
    }

    /// <summary>Adds a button with its name to this row.</summary>
    public static ButtonAdv AddButton(Pane slot, string icon, string name, string id)
    {
        var button = slot.RoundButton(Tone, icon, slot.Size.X / 2, Middle, Radius);
        AddName(slot, button, name, id);
        return button;
    }

    public static Label AddName(Pane slot, ButtonAdv button, string name, string id) =>
        slot.AddName(button, name, s_NameStyle, NamePlace(slot), id);

    /// <summary>Has room for accents.</summary>
    private static Rect NamePlace(Pane slot) => new((slot.Size.X - Width) / 2 + 11, 85, Width - 22, 28);
}
