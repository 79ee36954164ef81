/*
 * Builds the screen of a seven-day gift series and fills the fields of its modal, through which
 * the running game changes it. Add makes modal and stage, and the helpers store what they build in
 * the modal or, for a single day, in that day's DailyDripSlot. Buttons are tied to methods of the
 * modal or the slot. The areas below the row share one place and start inactive, since they belong
 * to different states. The info is added last, to lie over the rest.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Otis's counter in the morning: a row of days, each with a gift in a basket. An emptied basket flies to Otis, who
/// dances.
/// </summary>
internal sealed class BasketScene(ContentBuild build, BundleDraft bundle, Artwork art)
{
    private const float Width = 168, Height = 404;

    private const int Days = 7;

    /// <summary>
    /// No gap after the last day: 7 * (168 + 8) - 8 = 1224.
    /// </summary>
    private const float Gap = 8, RowWidth = Days * (Width + Gap) - Gap;

    private static readonly Rect s_Panel = new(260, 172, 1270, 564);
    /// <summary>
    /// Centred in the panel: 260 + (1270 - 1224) / 2 = 283, up to 1507. Static fields are set in
    /// the order they are written, so this has to stay below s_Panel; above it, it would read an
    /// empty panel.
    /// </summary>
    private static readonly Rect s_Row = new(s_Panel.X + (s_Panel.Width - RowWidth) / 2, 250, RowWidth, 440);

    public void Add()
    {
        var path = ScenePaths.kDailyDripModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<DailyDripBellmoorModal>();
        screen.Object.AddComponent<TouchArea>();
        screen.With(build.Art("track")).Layer("Kitchen").Fill("tasting-backdrop");
        var stage = screen.Middle("Stage", screen.Size.X, screen.Size.Y);
        stage.Panel(s_Panel);
        modal.m_TitleLabel = stage.Part("Title", s_Panel with { Height = 0 })
            .Title("The morning basket", Tone.Honey, 560);
        Pane.Localize(modal.m_TitleLabel, "DailyDrip:Title");
        AddOtis(stage, modal);
        AddDays(stage, modal);
        AddStates(stage, modal);
        AddTotal(stage, modal);
        var bar = new CurrencyBar(screen, [StaticCurrencyHud.Coins, StaticCurrencyHud.Gems]);
        bar.AddCloseButton();
        modal.m_CurrencyHud = bar.Hud;
        AddInfo(screen, modal);
        modal.m_DefaultMusicState = modal.m_DayCollectMusicState = MusicManager.MusicState.MapGlobalStore;
        modal.m_ModalAnimator = screen.Object.AddComponent<Animator>();
        // The animator is on the screen, but the opening scales the stage alone, so the backdrop
        // and the currency bar stay still. It ends at 1, the size the stage is built with.
        modal.m_ModalAnimator.Data = bundle.Add("basket_motions", new AnimatorData()
            .AddState("Rest", new ClipDraft(screen.Object).Finish())
            .AddState("bellmoor_modal_open", new ClipDraft(screen.Object)
                .Scale(stage.Object, (0, 0.94f), (200, 1.015f), (300, 1)).Finish()));
        bundle.AddScene(path.name!, screen.Object);
    }

    private void AddOtis(Pane stage, DailyDripModal modal)
    {
        var feet = stage.Point("Otis", 166, 850, 1.28f);
        var otis = modal.m_CharacterSkeletonGraphic = feet.Object.AddComponent<SkeletonGraphic>();
        otis.Data = build.Get<CookContent>().Skeleton;
        (otis.StartingAnimation, otis.StartingLoop, otis.TakesRays) = ("Idle", true, false);
        build.Get<GalaCookContent>().Dress(feet.Object);
        stage.With(art).Picture("icon-basket", 268, 850, 1.7f);
        // The cast holds because Add makes a DailyDripBellmoorModal; another kind of
        // DailyDripModal would throw here.
        var own = (DailyDripBellmoorModal)modal;
        own.m_FlyingRecordDestination = stage.Point("Beside Otis", 150, 540).Transform;
    }

    private void AddDays(Pane stage, DailyDripModal modal)
    {
        // The spacing has to match the step between days in AddDay, and is turned from pixels into
        // canvas units.
        var (content, scroll) = stage.MakeView<ScrollView>("Days", s_Row, isRow: true);
        (modal.m_ScrollRect, modal.m_SlotSpacing) = (scroll, Gap * Pane.Unit);
        // One skeleton, added once and shared by the figures of all days.
        var basket = bundle.Add("basket_of_day", MakeBasket());
        for (var day = 1; day <= Days; day++)
            AddDay(content, day, basket);
        ((DailyDripBellmoorModal)modal).m_FlyingRecordParent = stage.Layer("Flying").Object;
    }

    private void AddDay(Pane row, int number, SkeletonData basket)
    {
        // Day 1 begins at 0 and day 7 at 6 * 176 = 1056, which ends at 1224, the width of the row.
        var day = row.Part($"Day {number}", new Rect((number - 1) * (Width + Gap), 0, Width, Height));
        var slot = day.Object.AddComponent<DailyDripSlot>();
        // Drawings and buttons lie on the card and not on the day itself, so the opening motion
        // can scale the card while the tooltip, which hangs from the day, keeps its size.
        var card = day.Layer("Card");
        card.Card(new Rect(3, 6, Width - 6, Height - 6));
        slot.m_DayNumberLabels = [card.Label("Day 1", TextStyle.Caption.Centred, new Rect(8, 10, Width - 16, 34))];
        card.Light(new Rect(6, 60, Width - 12, 230));
        var place = card.Point("Basket", Width / 2, 214);
        slot.m_FlourishSkeletonGraphic = place.Point("Figure", 0, 0, 1.6f).Object.AddComponent<SkeletonGraphic>();
        (slot.m_FlourishSkeletonGraphic.Data, slot.m_FlourishSkeletonGraphic.TakesRays) = (basket, false);
        slot.m_ItemDisplays = [AddItem(card.Part("Gift", new Rect(Width / 2 - 48, 118, 96, 96)))];

        // Button, tick, clock and lock share the foot of the card. The slot gets a reference to
        // each, so it can show the one that fits the day.
        var take = card.Layer("Take");
        var button = take.GreenButton("Take", new Rect(14, Height - 72, Width - 28, 62));
        Pane.Localize(button, "DailyDrip:Take");
        button.onTapped.Calls(slot, s => s.OnCollectButtonPressed);
        (slot.m_CollectContainer, slot.m_CollectButton) = (take.Object, button);
        var had = card.Layer("Had");
        had.Picture("tick", Width / 2, Height - 42, 1.5f);
        slot.m_CollectedContainer = had.Object;

        var wait = card.Part("Wait", new Rect(6, Height - 58, Width - 12, 44));
        // The clock says enough in this narrow place.
        slot.m_NextDayTimer = wait.Timer(new Rect(26, 0, Width - 38, 44), id: "");
        slot.m_NextDayTimer.m_TimeFormat = MarrowickUITimer.TimeFormatType.kOneShortUnit;
        var tooltip = AddTooltip(day);
        // Covers the upper 160 of the card, so a tap on the number or the top of the gift
        // explains; the take button begins at 404 - 72 = 332 and stays free of it.
        var ask = card.Part("Ask", new Rect(0, 0, Width, 160));
        ask.AsButton().Clicked.Calls(slot, s => s.OnTooltipButtonPressed);
        slot.m_SlotAnimator = day.Object.AddComponent<Animator>();
        // Made for each day anew, since the clips refer to this day's own card and tooltip; the
        // number keeps the names in the bundle apart.
        slot.m_SlotAnimator.Data = bundle.Add($"basket_day_{number}", MakeMotions(day, card, tooltip));
        slot.m_UncollectedContainer = card.Picture("icon-lock", Width / 2, Height - 44, 1.1f).SceneObject;
    }

    /// <summary>
    /// Serves both a day's gift and the total. The quantity follows the size of the place: it lies
    /// at 110, 72 for a gift of 96 and at 68, 30 for the total of 54.
    /// </summary>
    private static ItemDisplay AddItem(Pane place)
    {
        var display = place.Object.AddComponent<ItemDisplay>();
        display.m_AssetInfoTag = "large";
        display.m_ItemIcon = place.Layer("Icon").Object.AddComponent<Image>();
        (display.m_ItemIcon.KeepsAspect, display.m_ItemIcon.TakesRays) = (true, false);
        display.m_QuantityLabel = place.Pill("3", place.Size.X + 14, place.Size.Y - 24, size: 20);
        display.m_QuantityPlate = display.m_QuantityLabel.SceneObject.Parent;
        place.AddItemMarks(display, size: 20);
        return display;
    }

    /// <summary>Explanation that is shown for a moment after a tap.</summary>
    private static Pane AddTooltip(Pane day)
    {
        var tooltip = day.Part("Tooltip", new Rect(-16, -8, Width + 32, 92));
        tooltip.Fill("bubble");
        Pane.Localize(
            tooltip.Label("A gift a day, for a week.", TextStyle.Small.Centred, new Rect(12, 6, Width + 8, 72)),
            "DailyDrip:Tooltip");
        // Unseen until the tooltip motion fades the group in, and the label with it.
        tooltip.Object.AddComponent<CanvasGroup>().Alpha = 0;
        return tooltip;
    }

    /// <summary>
    /// A tooltip is fully shown at 150, stays until 1800, is gone at 2000 and then goes to Rest,
    /// ready for the next tap. The open state has no such way back and ends at scale 1, where the
    /// card began.
    /// </summary>
    private static AnimatorData MakeMotions(Pane day, Pane card, Pane tooltip) => new AnimatorData()
        .AddState("Rest", new ClipDraft(day.Object).Finish())
        .AddState("open", new ClipDraft(day.Object).Scale(card.Object, (0, 0.7f), (150, 1.03f), (260, 1)).Finish())
        .AddState(DailyDripSlot.TooltipState, new ClipDraft(day.Object)
            .Fade(tooltip.Object, (0, 0), (150, 1), (1800, 1), (2000, 0)).Finish())
        .OnTrigger("open", "open").OnTrigger("tooltip", DailyDripSlot.TooltipState)
        .AtEnd(DailyDripSlot.TooltipState, "Rest");

    private SkeletonData MakeBasket()
    {
        const string basket = "basket";
        var figure = new SkeletonDraft { UsualMix = 60 }.Bone("floor", "").Bone(basket, "floor")
            .Slot(basket, basket, art.SpriteOf("icon-basket"));
        figure.Loop("Idle", 1200).Squash(basket, (0, Vector2.One), (600, new(1.05f, 0.96f)));
        figure.Clip("Transition").Scale(basket, (0, 0.7f), (180, 1.2f), (320, 1));
        figure.Clip("Tap").Squash(basket, (0, Vector2.One), (90, new(1.15f, 0.84f)), (240, new(0.94f, 1.1f)), (600, Vector2.One));
        // Hides the basket by shrinking it to a thousandth.
        figure.Clip("None").Scale(basket, (0, 0.001f));
        return figure.Finish();
    }

    /// <summary>Adds the area below the row, which depends on the state of the basket.</summary>
    private void AddStates(Pane stage, DailyDripModal modal)
    {
        // Within a part of this size the middle is 1270 / 2 = 635: the buy button runs from 445 to
        // 825 and the timer from 849 to 1229, just inside the width.
        var room = s_Panel with { Y = 726, Height = 220 };
        var offer = Add("Offer");
        var (buy, price) = offer.BuyButton(Tone.Honey, "Buy", "1500", new Rect(room.Width / 2 - 190, 56, 380, 88));
        Pane.Localize(buy, "PurchaseConfirmModal:Buy");
        buy.onTapped.Calls(modal, m => m.OnPurchaseButtonPressed);
        (modal.m_PurchaseButton, modal.m_NormalPriceLabel) = (buy, price);
        modal.m_Timer = offer.Timer(
            new Rect(room.Width / 2 + 214, 72, 380, 56), "DailyDrip:OfferEndsIn", plate: "chip");
        var badge = offer.Tag("tag-coral", room.Width / 2, 44);
        badge.Write("…", TextStyle.On(Tone.Coral, 20));
        // The terms lie in the panel and not in the offer, so they are listed beside it to be
        // switched together.
        var terms = stage.Label(
            "Buy it once, and each of seven days brings you a gift.", TextStyle.Body.Centred,
            new Rect(s_Row.X, 674, RowWidth, 48));
        Pane.Localize(terms, "DailyDrip:Terms");
        (modal.m_SaleBadgeContainer, modal.m_ObjectsBeforePurchase) = (badge.Object, [offer.Object, terms.SceneObject]);

        modal.m_ObjectsAfterExpiration = [AddWord("Sold out", "DailyDrip:SoldOut")];
        var collect = Add("Collect");
        modal.m_TapToCollectLabel = AddPlate(collect).Label("…", TextStyle.Headline);
        modal.m_ObjectsCollect = [collect.Object];
        modal.m_ObjectsShownDuringCollection = [stage.ConfettiRain(bundle)];
        modal.m_ObjectsComeBackTomorrow = [AddWord("Tomorrow", "DailyDrip:Tomorrow")];
        modal.m_ObjectsAllDone = [AddWord("All done", "DailyDrip:AllDone")];

        // Parts made here cover the same room, so they start inactive and are meant to be shown
        // one at a time.
        Pane Add(string name)
        {
            var part = stage.Part(name, room);
            part.Object.IsActive = false;
            return part;
        }

        Pane AddPlate(Pane part)
        {
            var plate = part.Part("Plate", new Rect(room.Width / 2 - 330, 60, 660, 76));
            plate.Fill("chip");
            return plate;
        }

        SceneObject AddWord(string name, string id)
        {
            var part = Add(name);
            Pane.Localize(AddPlate(part).Label("…", TextStyle.Headline), id);
            return part.Object;
        }
    }

    private static void AddTotal(Pane stage, DailyDripModal modal)
    {
        var total = stage.Part("Total", new Rect(s_Row.X, 186, 330, 54));
        Pane.Localize(total.Label("In total", TextStyle.Body.Left, new Rect(0, 0, 130, 54)), "DailyDrip:Total");
        modal.m_TotalItemDisplay = AddItem(total.Part("Sum", new Rect(130, 0, 54, 54)));
        stage.RoundButton(Tone.Teal, "icon-info", s_Row.Max.X - 29, 222, 26).onTapped.Calls(modal, m => m.OnOpenInfoModal);
    }

    /// <summary>
    /// The dimming and the panel lie below the same object, so switching m_InfoModal shows or hides
    /// both.
    /// </summary>
    private static void AddInfo(Pane screen, DailyDripModal modal)
    {
        var info = screen.Layer("Info");
        info.Dim(0.5f);
        var panel = info.Middle("Panel", 640, 420);
        panel.Fill("panel");
        Pane.Localize(panel.Title("How it works", Tone.Teal, 420), "DailyDrip:InfoTitle");
        Pane.Localize(panel.Label("…", TextStyle.Body, new Rect(50, 60, 540, 210)), "DailyDrip:InfoText");
        var button = panel.GreenButton("OK", new Rect(180, 300, 280, 80));
        Pane.Localize(button, "GenericMessage:Button:Ok");
        button.onTapped.Calls(modal, m => m.OnCloseInfoModal);
        modal.m_InfoModal = info.Object;
    }
}
