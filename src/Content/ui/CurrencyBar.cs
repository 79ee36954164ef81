/*
 * Builds a strip of counters and buttons along the top of a screen and registers each with the
 * StaticCurrencyHud on the strip. The constructor makes the strip and sends each counter name
 * through AddCounter; buttons are added afterwards by the caller. Counters go through AddPlace,
 * which adds margin, scale and hint, and then AddItem, which buttons use directly. AddChip draws a
 * counter's chip and records its icon in m_Icons, which IconOf and Targets read later. AddWayOn
 * needs AddCloseButton to have made the latest item.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.StaticConfig;

namespace Marrowick.Content;

/// <summary>
/// Currency counters along the upper edge of a screen, named as in <see cref="StaticCurrencyHud"/>. The bar fades out
/// while another scene covers its own.
/// </summary>
internal sealed class CurrencyBar
{
    /// <summary>Counters of the town.</summary>
    public static readonly string[] All =
        [StaticCurrencyHud.Energy, StaticCurrencyHud.Coins, StaticCurrencyHud.Gems, StaticCurrencyHud.Stars];

    private const float Height = 100;

    /// <summary>Scale of the chips, which are drawn for windows.</summary>
    private const float Scale = 1.16f;

    /// <summary>
    /// A new kind of counter needs an entry here too: Targets looks up the name of each recorded
    /// icon, and a missing one throws.
    /// </summary>
    private static readonly Dictionary<string, FlyToTargetType> s_Targets = new()
    {
        [StaticCurrencyHud.Energy] = FlyToTargetType.Energy,
        [StaticCurrencyHud.Coins] = FlyToTargetType.Coin,
        [StaticCurrencyHud.Gems] = FlyToTargetType.Gold,
        [StaticCurrencyHud.Stars] = FlyToTargetType.Stars,
        [StaticCurrencyHud.TruckBucks] = FlyToTargetType.TruckBucks,
        [StaticCurrencyHud.Episode] = FlyToTargetType.Episode,
    };

    private readonly Pane m_Strip;
    private readonly bool m_LeadsToShop;
    private readonly Action<Button>? m_Refill;
    private readonly bool m_IsEnergyOrdinary;
    private readonly int[] m_Venues;
    /// <summary>
    /// Filled by AddChip under the counter's name, so an icon can be read only after its chip is
    /// made. Asking for a counter that this bar doesn't have throws.
    /// </summary>
    private readonly Dictionary<string, SceneObject> m_Icons = [];
    /// <summary>
    /// Counters and buttons in the order in which they were added. AddCloseButton goes through
    /// those present so far, and AddWayOn takes the last.
    /// </summary>
    private readonly List<Pane> m_Items = [];

    /// <param name="screen">Screen or one of its layers. Anything added later is in front of the bar.</param>
    /// <param name="offersRefill">Whether the energy has a plus button that opens the refill window.</param>
    /// <param name="leadsToShop">Whether currencies have a plus button that opens the shop.</param>
    /// <param name="refill">Binds the plus button of the energy to another action.</param>
    /// <param name="isEnergyOrdinary">Whether event energy is never shown.</param>
    /// <param name="venues">Restaurants with stars, in the list that a tap on the star counter opens.</param>
    public CurrencyBar(
        Pane screen, IEnumerable<string> counters, bool offersRefill = false, bool leadsToShop = false,
        Action<Button>? refill = null, bool isEnergyOrdinary = false, params int[] venues)
    {
        (m_LeadsToShop, m_Refill, m_IsEnergyOrdinary, m_Venues) = (leadsToShop, refill, isEnergyOrdinary, venues);
        m_Strip = screen.Part("Counters", new Rect(0, 0, screen.Size.X, Height));
        m_Strip.Hang(new Vector2(0, 1), new Vector2(0, Height / 2));
        // The right anchor goes to the right edge and the extra width to 0, so the strip follows
        // the width of its parent instead of keeping the one it was made with.
        m_Strip.Transform.AnchorMax = Vector2.One;
        m_Strip.Transform.SizeDelta = m_Strip.Transform.SizeDelta with { X = 0 };
        Hud = m_Strip.Object.AddComponent<StaticCurrencyHud>();
        Hud.m_ContentRect = m_Strip.Transform;
        Fader = m_Strip.FadeWhenCovered();
        Fader.m_StartFadedOut = true;
        // Comes last, because the counters read the options stored above and add themselves to the
        // strip and its Hud.
        foreach (var name in counters)
            AddCounter(name, offersRefill);
    }

    public StaticCurrencyHud Hud { get; }

    public CanvasFocusFader Fader { get; }

    /// <summary>Targets of flying rewards, for a <see cref="CollectToHUD"/> on the same canvas.</summary>
    public List<FlyToTarget> Targets =>
    [
        .. m_Icons.Select(icon =>
            new FlyToTarget { targetType = s_Targets[icon.Key], targetTransform = icon.Value.Transform }),
    ];

    /// <summary>Icon of a counter, as the start or target of flying things.</summary>
    public SceneObject IconOf(string counter) => m_Icons[counter];

    public void AddSettingsButton()
    {
        var (item, view) = AddItem<TopHud_SettingsButton>("settings", 112, HudItemFixedAlignment.Max);
        item.HoverHint("Hint:settings");
        item.RoundButton(Tone.Cream, "icon-gear", 56, 48, 33).onTapped.Calls(view, v => v.OnTapped);
    }

    /// <param name="needed">Bundles of the inbox.</param>
    public void AddMailButton(AssetRequirementSet needed)
    {
        var (item, view) = AddItem<TopHud_MailButton>("mail", 88, HudItemFixedAlignment.Max);
        item.HoverHint("Hint:mail");
        // The button and its badge share one part, so that the view can switch both through a
        // single root.
        var place = item.Part("Letters", new Rect(17, 15, 66, 66));
        place.RoundButton(Tone.Teal, "icon-letters", 33, 33, 33).onTapped.Calls(view, v => v.OnButtonTapped);
        place.CountBadge<MailCountBadge>();
        (view.m_MailButtonEnabledRoots, view.m_InboxAssetRequirements) = ([place.Object], needed);
    }

    /// <summary>
    /// Adds a close button for a full screen. Store screens hide it while something covers them. Rewards only take the
    /// place of the counters.
    /// </summary>
    public ButtonAdv AddCloseButton()
    {
        Fader.m_StaysBelowRewards = true;
        // Runs before the close button is added, so that the button gets no such fader. Items
        // added after this call get none either.
        foreach (var counter in m_Items)
        {
            var fader = counter.FadeWhenCovered();
            // Those of rewards come in almost the same place, and their numbers must not mix.
            (fader.m_StartFadedOut, fader.m_FadeInOutTime) = (true, 0);
        }
        var (item, view) = AddItem<TopHud_CloseButton>(AStoreView.kHudItemName_CloseButton, 112, HudItemFixedAlignment.Max);
        var button = item.RoundButton(Tone.Coral, "icon-close", 56, 48, 33);
        button.onTapped.Calls(view, v => v.OnTapped);
        view.m_Button = button;
        return button;
    }

    /// <summary>Adds a button with words, which can appear before the close button.</summary>
    public ButtonAdv AddWayOn()
    {
        // Call it directly after AddCloseButton: the last item must hold the close button's view,
        // and with any other item the view would be null.
        const float width = 250;
        var view = m_Items[^1].Object.GetComponent<TopHud_CloseButton>()!;
        var button = m_Items[^1].GreenButton("Next level", new Rect(8, 12, width, 72));
        // Hidden until something shows it. The view is told the width for both buttons, 250 + 112
        // = 362 pixels, converted to units.
        button.SceneObject.IsActive = false;
        (view.m_WayOn, view.m_WidthOfWayOn) = (button, (width + 112) * Pane.Unit);
        return button;
    }

    private void AddCounter(string name, bool offersRefill)
    {
        switch (name)
        {
            case StaticCurrencyHud.Energy:
                AddEnergy(offersRefill);
                break;
            case StaticCurrencyHud.Coins:
                AddCurrency(name, "icon-coin", 150, CurrencyType.kCoins, "coins", "coin_fly2");
                break;
            case StaticCurrencyHud.Gems:
                AddCurrency(name, "icon-pearl", 124, CurrencyType.kGold, "gold", "gem_fly2");
                break;
            case StaticCurrencyHud.TruckBucks:
                AddCurrency(name, "icon-dollar", 150, CurrencyType.TruckBucks, "", "tickets_fly2");
                break;
            case StaticCurrencyHud.Episode:
                // AddBalance must run first, since it makes the chip whose icon is read on the
                // next line.
                var counter = AddBalance(name, "icon-coin", 124, CurrencyType.kGenericEpisodeCurrency);
                counter.m_EpisodeIcon = m_Icons[name].GetComponent<Image>()!;
                counter.m_EpisodeIcon.KeepsAspect = true;
                break;
            // Any name without a case of its own becomes a star counter.
            default:
                AddStars(name);
                break;
        }
    }

    /// <param name="goods">Section of the shop that sells the currency.</param>
    private void AddCurrency(
        string name, string icon, float width, CurrencyType currency, string goods, string tapSound)
    {
        // Without the shop the counter is a plain balance that has no plus button and isn't
        // widened.
        if (!m_LeadsToShop)
        {
            AddBalance(name, icon, width, currency);
            return;
        }
        // Makes room for the plus button: coins go from 150 to 178.
        width += 28;
        var (place, view) = AddPlace<TopHud_GenericCurrency>(name, width, AwardableItemType.Currency, (int)currency);
        var counter = view.m_CurrencyAutoUpdate = place.Object.AddComponent<CurrencyAutoUpdate>();
        counter.m_CurrencyType = currency;
        (counter.m_CountText, var plus) = AddChip(place, name, icon, width, canAdd: true);
        // Not null here, because the chip was asked for with canAdd set.
        view.m_Button = plus!;
        view.m_Button.Clicked.Calls(view, v => v.OnTapped);
        (view.m_GlobalStoreScrollToId, view.m_CurrencySpecificTapSound) =
            (goods, "event:/sfx/general_ui/" + tapSound);
    }

    /// <summary>
    /// Shows an amount that updates itself but has no plus button. The counter is returned so that
    /// the episode case can add its icon.
    /// </summary>
    private CurrencyAutoUpdate AddBalance(string name, string icon, float width, CurrencyType currency)
    {
        var (place, _) = AddPlace<MapHudItemView>(name, width, AwardableItemType.Currency, (int)currency);
        var counter = place.Object.AddComponent<CurrencyAutoUpdate>();
        counter.m_CurrencyType = currency;
        counter.m_CountText = AddChip(place, name, icon, width, canAdd: false).Amount;
        return counter;
    }

    /// <summary>In an event the counter shows the event's own currency.</summary>
    private void AddStars(string name)
    {
        // The wider chip leaves room for the arrow that LetUnfold draws at its right end.
        var width = m_Venues.Length > 0 ? 146 : 124;
        var (place, view) = AddPlace<TopHud_Stars>(
            name, width, AwardableItemType.Currency, (int)CurrencyType.kNeighborhood1Star);
        var stars = place.Object.AddComponent<StarsAutoUpdate>();
        stars.m_CountText = AddChip(place, name, "star-24", width, canAdd: false).Amount;
        stars.m_StarImage = m_Icons[name].GetComponent<Image>()!;
        stars.m_StarImage.KeepsAspect = true;
        // The star can be replaced by an image that loads later. It isn't resized to that image's
        // own size, so it keeps the room it has in the chip, and KeepsAspect prevents distortion.
        var late = m_Icons[name].AddComponent<AsyncImageLAF>();
        (late.m_NewImageSlot, late.m_SizeImagesToNativeOnLoad) = (stars.m_StarImage, false);
        if (m_Venues.Length > 0)
            LetUnfold(place, view, width);
    }

    /// <summary>Lets a tap on the star counter show the stars of each restaurant.</summary>
    private void LetUnfold(Pane place, TopHud_Stars view, float width)
    {
        // Height of the list: two rows for the heading and the caption, one for each restaurant,
        // and air at both ends. Three restaurants give 5 * 46 + 28 = 258.
        const float listWidth = 384, row = 46, air = 14, arrow = 20, button = 56, beside = 4000;
        var folded = place.Layer("Folded");
        folded.Picture("arrow-down", width - arrow, 22, 0.8f);
        var unfolded = place.Layer("Unfolded");
        // Catches taps next to the open list. It reaches 4000 to each side and is added first, so
        // that the cards and the button made later lie in front of it.
        unfolded.Part("Beside", new Rect(-beside, -beside, 2 * beside, 2 * beside)).AsButton()
            .onTapped.Calls(view, v => v.OnBesideTapped);
        unfolded.Picture("arrow-down", width - arrow, 24, 0.8f, angle: 180);
        var height = (2 + m_Venues.Length) * row + 2 * air;
        // Centres the list below the counter: with a width of 146 it starts at (146 - 384) / 2 =
        // -119.
        var area = new Rect((width - listWidth) / 2, 56, listWidth, height);
        var plain = unfolded.Card(area);
        // There are two cards for the same list. The one with the button is taller by 14 + 56 =
        // 70, and the view gets both so that it can show the one that fits.
        var shop = unfolded.Card(area with { Height = area.Height + air + button });
        // Added after both cards and to neither of them, so the texts lie in front and are there
        // whichever card is shown.
        var list = unfolded.Part("Restaurants", area);
        view.m_Heading = list.Label(
            "Next for the story: 5", TextStyle.Number with { Size = 24 }, new Rect(20, air, listWidth - 40, row));
        Pane.Localize(
            list.Label("Still to win", TextStyle.Caption.Centred, new Rect(20, air + row, listWidth - 40, row)), "Map:StarsToWin");
        foreach (var (i, venue) in m_Venues.Index())
        {
            // Skips the heading and the caption: the first restaurant is at 14 + 2 * 46 = 106, the
            // next at 152.
            var y = air + (2 + i) * row;
            Pane.Localize(
                list.Label("Nell’s Diner", TextStyle.Caption.Left, new Rect(20, y, 236, row)), $"venue:{venue}:name");
            list.Picture("star-24", 278, y + row / 2, 0.72f);
            // The list object gets one such component for each restaurant, each with its own
            // label.
            var stars = list.Object.AddComponent<MapVenueStars>();
            (stars.m_VenueId, stars.m_LabelOnScreen) =
                (venue, list.Label("30", TextStyle.Caption.Centred, new Rect(294, y, 78, row)));
        }
        var spend = shop.TealButton(
            "Spend stars", new Rect(52, height - 4, listWidth - 104, button));
        view.m_PurchaseLabel = spend.SceneObject.FindBelow<Label>(withInactive: true)!;
        spend.onTapped.Calls(view, v => v.OnSpendTapped);
        (view.m_StarsBarNormal, view.m_StarsBarExpanded) = (folded.Object, unfolded.Object);
        (view.m_WithPurchase, view.m_WithoutPurchase) = (shop.Object, plain.Object);
        // Lies on the place and not in the folded layer, so it takes taps in both states. Being
        // added last, it is in front of the two layers.
        place.Part("Touch", new Rect(0, 0, width, 44)).AsButton().onTapped.Calls(view, v => v.OnTapped);
    }

    private void AddEnergy(bool offersRefill)
    {
        const float width = 172;
        var (place, view) = AddPlace<TopHud_Energy>(
            StaticCurrencyHud.Energy, width, AwardableItemType.Energy, (int)Game.EnergyType.Standard);
        var counter = place.Object.AddComponent<EnergyAutoUpdate>();
        counter.m_ShowsCapWhenFull = true;
        counter.m_TimerText = place.Pill("+1 in 2:00", 0, 44);
        // The pill is the parent of its text. It is hung by the middle of its upper edge at x =
        // 172 / 2 + 4 = 90, below the chip, and starts inactive.
        var timer = (CanvasTransform)counter.m_TimerText.SceneObject.Parent!.Transform;
        (timer.Pivot, timer.AnchoredPosition) = (new Vector2(0.5f, 1), new Vector2(width / 2 + 4, -45) * Pane.Unit);
        (timer.SceneObject.Name, timer.SceneObject.IsActive, counter.m_TimerRoot) = ("Timer", false, timer.SceneObject);
        (counter.m_CountText, view.m_AddCurrencyButton) =
            AddChip(place, StaticCurrencyHud.Energy, "icon-energy", width, offersRefill);
        // Needs the chip made just before, whose icon it takes from m_Icons.
        var type = place.Object.AddComponent<EnergyHUDController>();
        type.m_EnergyIcon = m_Icons[StaticCurrencyHud.Energy].GetComponent<Image>()!;
        // Both components get the flag, so that the icon and the view agree on whether event
        // energy may appear.
        type.m_IsAlwaysOrdinary = view.m_IsAlwaysOrdinary = m_IsEnergyOrdinary;
        TotemCounter.AddTo(place, width, counter.m_CountText.SceneObject);
        // Without an offered refill the chip has no plus button, so there is nothing to bind and a
        // given refill action isn't called.
        if (view.m_AddCurrencyButton == null)
            return;
        if (m_Refill is null)
            view.m_AddCurrencyButton.Clicked.Calls(view, v => v.OnTapped);
        else
            m_Refill(view.m_AddCurrencyButton);
    }

    /// <summary>
    /// Draws the chip and records its icon. Plus is null when canAdd is false, so callers must
    /// check it or ask for the button.
    /// </summary>
    private (Label Amount, Button? Plus) AddChip(Pane place, string name, string icon, float width, bool canAdd)
    {
        var chip = place.CurrencyChip(icon, "0", 0, 0, width, canAdd);
        // The icon is found by the name of its drawing among the children of the chip, which is
        // the parent of the amount. The pulse moves that whole chip, not just the icon.
        m_Icons[name] = chip.Amount.SceneObject.Parent!.FindChild(icon)!;
        m_Icons[name].AddComponent<PulseAnimation>().pulseRoot = chip.Amount.SceneObject.Parent;
        // For the hint.
        chip.Amount.SceneObject.Parent!.AddComponent<TouchArea>();
        return chip;
    }

    /// <summary>Adds a counter with a margin. The returned pane is the upper left corner of its chip.</summary>
    private (Pane Place, T View) AddPlace<T>(string name, float width, AwardableItemType type, int refId)
        where T : HudItemView, new()
    {
        // The margin is added on both sides after scaling: a chip of 124 takes 124 * 1.16 + 48 =
        // 191.84. Only the returned point is scaled, so callers lay out the chip in its unscaled
        // sizes.
        const float air = 24;
        var (item, view) = AddItem<T>(name, width * Scale + 2 * air, HudItemFixedAlignment.Median);
        item.CounterHint(type, refId);
        return (item.Point("Counter", air + 6, 22, Scale), view);
    }

    private (Pane Item, T View) AddItem<T>(string name, float width, HudItemFixedAlignment alignment)
        where T : HudItemView, new()
    {
        // Each item starts at x = 0; its own width, the root rectangle and the alignment are what
        // the Hud gets to arrange it by.
        var item = m_Strip.Part(name, new Rect(0, 0, width, Height));
        var view = item.Object.AddComponent<T>();
        view.m_RootRect = item.Transform;
        m_Items.Add(item);
        // Makes a new collection with the item at its end, so the definitions keep the order of
        // adding, like m_Items.
        Hud.m_HudItemDefs =
            [.. Hud.m_HudItemDefs, new() { View = view, Name = name, FixedLayoutAlignment = alignment }];
        return (item, view);
    }
}
