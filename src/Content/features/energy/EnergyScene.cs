/*
 * Builds the window for the player's energy as one scene with three states on top of each other:
 * the offer of a refill, full energy, and free shifts. Add sets up the frame, the supply tray that
 * all states share, and the currency bar, and calls one method for each state. Only the offer
 * starts active; the other two layers are switched off as they are built. The methods share the
 * OutOfEnergyModal, whose fields they fill with the objects it needs to switch states, write texts
 * and handle taps.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window that shows the player's energy and sells a refill.</summary>
internal sealed class EnergyScene(ContentBuild build)
{
    private const float Width = 640;
    private const float Side = 34;

    public void Add()
    {
        var path = ScenePaths.kOutOfEnergyModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<OutOfEnergyModal>();
        modal.m_CanvasRaycaster = screen.Object.GetComponent<UIRaycaster>()!;
        var panel = screen.OpenWindow(Width, 548);
        panel.FadeWhenCovered();
        panel.MakeRoomForHost();
        modal.m_Window = panel.Behaviour;
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        // Added before the layers of the states, whose pictures are meant to lie over the tray's
        // light.
        AddSupply(panel.Tray(new Rect(Side, 68, Width - 2 * Side, 170)), modal);
        AddOffer(panel.Layer("Offer"), modal);
        AddFull(panel.Layer("Full"), modal);
        AddFreeShifts(panel.Layer("Free shifts"), modal);
        var hud = modal.m_CurrencyHud = new CurrencyBar(screen, CurrencyBar.All).Hud;
        // As a child of the window, the HUD is removed together with it.
        hud.SceneObject.SetParent(panel.Behaviour.SceneObject, keepWorld: false);
        modal.m_StoryNipCurrencyHudElems = CurrencyBar.All;
        modal.m_CookingCurrencyHudElems = [StaticCurrencyHud.Coins, StaticCurrencyHud.Gems];
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }

    private void AddSupply(Pane tray, OutOfEnergyModal modal)
    {
        tray.Light(new Rect(0, 0, 190, 170));
        modal.m_SupplyCountText = tray.Label("0/30", TextStyle.Number with { Size = 54 }, new Rect(184, 28, 350, 68));
        modal.m_SupplyCountText.SceneObject.Name = "Supply";
        modal.m_SupplyBar = tray.ProgressBar(Tone.Honey, new Rect(184, 104, 350, 32), 0);
    }

    /// <summary>Adds pictures of the energy in front of the tray's light.</summary>
    private SceneObject?[] AddPictures(Pane state)
    {
        // The layers cover the window and not the tray, so the centre of the light is given in the
        // window's measures: 34 + 95 = 129 across and 68 + 85 = 153 down. If the tray moves, these
        // must follow.
        var icons = state.With(build.Art("icons"));
        // The modal receives a plain array, so the order Standard, NIP, Cooking is all that tells
        // the pictures apart. They lie on one spot and would overlap if shown together.
        return
        [
            Add(OutOfEnergyModal.OutOfEnergyType.Standard, 2.6f),
            Add(OutOfEnergyModal.OutOfEnergyType.NIP, 2.6f),
            Add(OutOfEnergyModal.OutOfEnergyType.Cooking, 1.9f),
        ];

        SceneObject Add(OutOfEnergyModal.OutOfEnergyType type, float scale) =>
            icons.Picture(AssetInBundle.GetLargeEnergyIcon(type)!.name, Side + 95, 153, scale).SceneObject;
    }

    private void AddOffer(Pane offer, OutOfEnergyModal modal)
    {
        modal.m_OutOfEnergyState = offer.Object;
        offer.Nell(build, NellMovements.Weary.Name, "dish-coffee", 0.6f);
        modal.m_OutOfEnergyObjects = AddPictures(offer);
        modal.m_OOETitle = offer.Title("Out of energy", Tone.Grape, 420);
        var timer = offer.Part("Next", new Rect(Side, 238, Width - 2 * Side, 56));
        modal.m_Timer = timer.Object;
        // Lays out clock, words and time in a row, so a longer translation pushes the time along
        // instead of running into it.
        timer.Line(gap: 8);
        timer.Slot("Clock", 48, 56).Picture("icon-clock", 22, 28);
        modal.m_MoreSuppliesTitleText = timer.Write("Next one in", TextStyle.Number);
        var time = timer.Slot("Time", 62, 56);
        modal.m_MoreSuppliesTimeText = time.Label("2:00", TextStyle.Number.Left);
        // Anchors at the corners and a size of zero make the label fill its slot. When the slot is
        // widened from 62 to the width for hours, 120, the label grows with it.
        var text = modal.m_MoreSuppliesTimeText.Transform;
        (text.AnchorMin, text.AnchorMax, text.AnchoredPosition, text.SizeDelta) =
            (Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero);
        (modal.m_TimePlace, modal.m_WidthForHours) = (time.Object.GetComponent<LayoutInputs>()!, 120 * Pane.Unit);

        var sale = offer.Point("Sale", 0, 0);
        // The sale's button is 280 wide around this point, so at -144 it reaches from -284 to -4
        // and leaves the right half to the clip button at 150.
        Hang(sale.Transform, -144);
        modal.m_BuyButtonPlace = sale.Transform;
        // Centred on the sale's point, so price tag and badge can be placed relative to the middle
        // of the button, and moving m_BuyButtonPlace moves the three together.
        var buy = sale.GreenButton("Refill", new Rect(-140, -40, 280, 80));
        buy.onTapped.Calls(modal, m => m.OnBuyButtonPressed);
        // Searches below the button only, so the labels that AddDiscount hangs from the sale
        // cannot be found by mistake.
        modal.m_BuyButtonText = buy.SceneObject.FindBelow<Label>(withInactive: true)!;
        AddDiscount(sale, modal);
        // Only the size in this rectangle counts, as Hang sets the position afterwards.
        var clip = offer.GrapeButton("Clip", new Rect(0, 0, 264, 80));
        Hang((CanvasTransform)clip.Transform, 150);
        clip.onTapped.Calls(modal, m => m.OnAdsButtonPressed);
        Pane.Localize(clip, "OutOfEnergyModal:AdsButton");
        modal.m_AdsButtonObject = clip.SceneObject;
        modal.m_DiscountTimeRemainingLabel =
            offer.Label("5 hours left", TextStyle.Small.Centred, new Rect(Side, 420, Width - 2 * Side, 24));
        modal.m_DiscountTimeRemainingRoot = modal.m_DiscountTimeRemainingLabel.SceneObject;
        var later = offer.CreamButton("Later", new Rect(Width / 2 - 120, 444, 240, 62));
        later.onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        Pane.Localize(later, "OutOfEnergyModal:Later");
        modal.m_LoadingWheel = AddWheel(offer.Point("Wheel", Width - 50, 378));
    }

    /// <param name="x">Position from the centre of the window when only one of them is shown.</param>
    private static void Hang(CanvasTransform place, float x)
    {
        // Anchored to the middle of the top edge, so x counts from the centre and the place lies
        // 376 below the top. Pane.Unit converts layout measures to those of the canvas, which a
        // transform set directly needs.
        place.AnchorMin = place.AnchorMax = new Vector2(0.5f, 1);
        place.AnchoredPosition = new Vector2(x, -376) * Pane.Unit;
    }

    /// <summary>Adds the regular price, crossed out, above the middle of the button.</summary>
    private static void AddDiscount(Pane sale, OutOfEnergyModal modal)
    {
        var usual = sale.Tag("tag-paper", 0, -50);
        modal.m_UsualCostLabel = usual.Write("10", TextStyle.Caption.In(Palette.Ink));
        modal.m_UsualCostRoot = usual.Object;
        var cross = usual.Fill("sheet");
        cross.Colour = Palette.Brick;
        // Keeps the line out of the tag's own layout; otherwise it would take room beside the
        // price instead of lying across it.
        cross.SceneObject.AddComponent<LayoutInputs>().IsIgnored = true;
        (cross.Transform.AnchorMin, cross.Transform.AnchorMax) = (new Vector2(0.14f, 0.5f), new Vector2(0.86f, 0.5f));
        // The width comes from the anchors alone, 14 to 86 percent of the tag, so the line follows
        // the length of the price: on a tag 100 wide it is 72 long. Only the thickness of 4 is
        // fixed.
        cross.Transform.SizeDelta = new Vector2(0, 4) * Pane.Unit;
        var badge = sale.Tag("tag-coral", -106, -46);
        modal.m_DiscountPercentBadgeLabel = badge.Write("40 %", TextStyle.On(Tone.Coral, 20));
        modal.m_DiscountPercentBadgeRoot = badge.Object;
    }

    private void AddFreeShifts(Pane free, OutOfEnergyModal modal)
    {
        free.Nell(build, NellMovements.Presenting, "icon-energy", 1.7f);
        modal.m_TotemBoostObjects = AddPictures(free);
        (modal.m_TotemBoostState, free.Object.IsActive) = (free.Object, false);
        // Title and text of this state are bound to fixed keys here, whereas AddFull hands its own
        // to the modal, which can then change them.
        Pane.Localize(free.Title("Free shifts!", Tone.Grape, 420), "OutOfEnergyModal:FreeShiftsTitle");
        Pane.Localize(
            free.Label("No shift costs energy.", TextStyle.Headline, new Rect(Side, 262, Width - 2 * Side, 110)),
            "OutOfEnergyModal:FreeShiftsDesc");
        AddDone(free, modal);
    }

    private void AddFull(Pane full, OutOfEnergyModal modal)
    {
        full.Nell(build, NellMovements.Presenting, "icon-energy", 1.7f);
        modal.m_EnergyFullObjects = AddPictures(full);
        (modal.m_EnergyFullState, full.Object.IsActive) = (full.Object, false);
        modal.m_EFTitle = full.Title("Full of energy!", Tone.Grape, 420);
        modal.m_SuppliesFullText =
            full.Label("Ready for the next shift.", TextStyle.Headline, new Rect(Side, 262, Width - 2 * Side, 110));
        AddDone(full, modal);
    }

    private static void AddDone(Pane pane, OutOfEnergyModal modal)
    {
        // Shared by the full and the free state. It is 300 wide and starts at 170, so it stands in
        // the middle of the window.
        var done = pane.GreenButton("OK", new Rect(Width / 2 - 150, 404, 300, 80));
        done.onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        Pane.Localize(done, "GenericMessage:Button:Ok");
    }

    private static AlphaNotchLoadingWheel AddWheel(Pane middle)
    {
        // The point around the wheel is switched off, not the wheel itself, so whoever shows the
        // wheel must activate this parent as well.
        middle.Object.IsActive = false;
        return middle.NotchWheel();
    }
}
