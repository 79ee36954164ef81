/*
 * Builds the town catalogue as one scene with two views on a shared panel: a list of category
 * banners and a list of looks with tabs. Add creates the modal first, because the views and
 * buttons need a reference to it, and then saves the scene. The list rows are not part of the
 * scene: MakeBanner and MakeLook store them as separate prefabs, which the views hold for filling
 * their lists. Both start from MakeSlot, which fixes the size and spacing of a row.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Banners of the categories, and the looks in each.</summary>
internal sealed class CatalogScene(ContentBuild build, Artwork art)
{
    private const float Width = 1060, Height = 772;
    private const float SlotWidth = 940, LookHeight = 128, BannerHeight = 208;

    /// <summary>Distance between rows.</summary>
    private const float Gap = 20;

    private const float TabWidth = 132, TabHeight = 78;

    private readonly BundleDraft m_Bundle = build.Bundle(ScenePaths.kMapCatalog.bundle!);
    /// <summary>
    /// One material shared by both kinds of look rows. Add puts it into the bundle before any row
    /// refers to it.
    /// </summary>
    private readonly Material m_Grey = LilacGrey.Make("catalog_locked");

    public void Add()
    {
        m_Bundle.Add("catalog_locked", m_Grey);
        var screen = Pane.Screen(ScenePaths.kMapCatalog.name!, build.Kit);
        screen.Layer("Background").Dim(0.55f);
        var modal = screen.Object.AddComponent<MapCatalogModal>();
        var panel = screen.Middle("Panel", Width, Height);
        panel.Transform.AnchoredPosition = new Vector2(0, -44) * Pane.Unit;
        panel.Fill("panel");
        modal.m_ModalTitle = panel.Title("Town catalogue", Tone.Teal, 460);

        // The tabs are a sibling of the looks, not a child, so the modal can switch them on and
        // off separately. AddLooks fills this layer, so it must exist first.
        var tabs = panel.Layer("Tabs");
        modal.m_ItemViewTabs = tabs.Object;
        modal.m_MapCategoryView = AddCategories(panel, modal);
        modal.m_MapItemView = AddLooks(panel, modal, tabs);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnLeaveButtonPressed);
        modal.m_CurrencyDisplays = AddCounters(screen);
        m_Bundle.AddScene(ScenePaths.kMapCatalog.name!, screen.Object);
    }

    /// <summary>Counters of the currencies in which the listed looks are paid.</summary>
    private static MapCatalogCurrencyDisplays AddCounters(Pane screen)
    {
        // Number of counters that can be shown at once. The row is sized for all of them, 4 * 176
        // = 704 wide.
        const int most = 4;
        const float width = 176;
        var row = screen.Part("Counters", new Rect(0, 0, width * most, 60));
        // Lines the row up with the left edge of the panel: 352 - 530 = -178 is its middle,
        // measured from the middle of the screen, so its left edge is at -530, half the panel's
        // width.
        row.Hang(new Vector2(0.5f, 1), new Vector2(width * most / 2 - Width / 2, 40));
        var counters = row.Object.AddComponent<MapCatalogCurrencyDisplays>();
        counters.m_Displays = new ItemQuantityHudDisplay[most];
        for (var i = 0; i < most; i++)
        {
            var place = row.Part($"Counter {i + 1}", new Rect(i * width, 0, width, 60));
            var counter = counters.m_Displays[i] = place.Object.AddComponent<ItemQuantityHudDisplay>();
            (counter.m_QuantityLabel, _) = place.CurrencyChip("icon-coin", "0", 22, 8, 146, canAdd: false);
            // The chip is made without an add button, so the bounds with and without one are the
            // same rectangle.
            counter.m_RootTransform = counter.m_BoundsRect_NoAddBtn = counter.m_BoundsRect_WithAddBtn = place.Transform;
            // The game may set any icon there.
            place.Object.FindBelow<Image>(withInactive: true)!.SceneObject.Parent!.FindChild("icon-coin")!.IsActive = false;
            // Takes the place of the coin that the chip brought along and that was switched off
            // above. Otherwise two icons would lie on each other.
            counter.m_Icon = place.LatePicture(new Rect(12, 6, 48, 48));
        }
        return counters;
    }

    private MapCatalogCategoryView AddCategories(Pane panel, MapCatalogModal modal)
    {
        var layer = panel.Layer("Categories");
        var view = layer.Object.AddComponent<MapCatalogCategoryView>();
        view.m_ParentModal = modal;
        var (content, scroll) = layer.MakeView<ScrollView>("List", new Rect(40, 56, Width - 80, Height - 84), isRow: false);
        (view.m_ScrollViewRect, view.m_ScrollViewContentRect) = (scroll.Transform, content.Transform);
        // The view gets a prefab and not finished banners; the list in the scene stays empty here.
        view.m_CategorySlotPrefab = MakeBanner();
        return view;
    }

    private MapCatalogItemView AddLooks(Pane panel, MapCatalogModal modal, Pane tabs)
    {
        var layer = panel.Layer("Looks");
        var view = layer.Object.AddComponent<MapCatalogItemView>();
        view.m_ParentModal = modal;
        var back = layer.RoundButton(Tone.Cream, "icon-back", 4, 8, 28);
        back.SceneObject.Name = "Categories";
        back.onTapped.Calls(view, v => v.OnCloseButtonPressed);
        const float tabsHeight = TabHeight + 12, top = 56 + tabsHeight;
        // With tabs or without, the first or last row in view is cut where the list goes on.
        const float row = LookHeight + Gap;
        // The list shows 3.7 rows of 148 below the tabs. If it also takes the 90 of the tabs, that
        // makes about 4.3 rows, so a row is cut in both cases. Check both numbers when changing
        // the height of a row or tab.
        var place = new Rect(40, top, Width - 80, 3.7f * row);
        var (content, scroll) = layer.MakeView<ScrollView>("List", place, isRow: false);
        layer.MoreBelow(scroll, place, row);
        (view.m_ScrollViewRect, view.m_ScrollView, view.m_ScrollViewContentRect) =
            (scroll.Transform, scroll, content.Transform);
        // Sizes inside a pane are in its own measure; the multiplication converts this one for use
        // outside it, as with the other values that go straight to a component.
        view.m_TabsHeight = tabsHeight * Pane.Unit;
        view.m_Tabs = [.. Enumerable.Range(0, 5).Select(i => AddTab(tabs, i))];
        // Two prefabs of the same slot type: one with a price, one with a bonus.
        view.m_ItemSlotPrefab = MakeLook("MapCatalogItemSlot", "look", isPrize: false);
        view.m_PrestigeItemSlotPrefab = MakeLook("MapCatalogPrestigeItemSlot", "prize", isPrize: true);
        return view;
    }

    /// <summary>
    /// Each tab holds two complete looks, closed and open, and the component gets both with their
    /// icons. Tabs are 142 apart, so the fifth starts at 632 and ends at 764, well within the
    /// panel.
    /// </summary>
    private static MapCatalogItemViewTab AddTab(Pane tabs, int number)
    {
        var place = tabs.Part($"Tab {number + 1}", new Rect(64 + number * (TabWidth + 10), 56, TabWidth, TabHeight));
        var tab = place.Object.AddComponent<MapCatalogItemViewTab>();
        (tab.m_DeselectedState, tab.m_DeselectedIcon) = AddState("Closed", "tile", 52);
        (tab.m_SelectedState, tab.m_SelectedIcon) = AddState("Open", "tile-selected", 64);
        // The button sits on the tab itself and not on one of its states, so it works whichever is
        // shown.
        place.AsButton().Clicked.Calls(tab, t => t.OnPressed);
        return tab;

        (SceneObject State, AsyncImageLAF Icon) AddState(string name, string drawing, float size)
        {
            var state = place.Layer(name);
            state.Fill(drawing);
            // Centres the icon, but 2 higher: the closed one, 52 wide, starts at 40 and 11.
            return (state.Object, state.LatePicture(new Rect((TabWidth - size) / 2, (TabHeight - size) / 2 - 2, size, size)));
        }
    }

    private SceneObject MakeBanner()
    {
        var (row, all, slot) = MakeSlot<MapCatalogCategorySlot>("MapCatalogCategorySlot", BannerHeight);
        all.AsButton().Clicked.Calls(slot, s => s.OnSlotPressed);
        // One image serves both states; the slot has the two sprites to swap. The title, in
        // contrast, exists twice because its style and place differ.
        slot.m_SlotContainerImage = all.With(art).Picture("category", 0, 0);
        (slot.m_SlotContainerSprite_Normal, slot.m_SlotContainerSprite_Locked) =
            (art.SpriteOf("category"), art.SpriteOf("category-locked"));
        slot.m_BannerImage = all.LatePicture(new Rect(12, 12, SlotWidth - 24, BannerHeight - 24));

        var locked = all.Layer("Locked");
        locked.Picture("icon-lock", 68, 142, 1.3f);
        slot.m_LockedOverlay = locked.Object;
        slot.m_Title_Normal = all.Label("Our town", TextStyle.TitleOn(Tone.Teal, 54).Left with { Contour = Palette.Ink }, new Rect(42, 40, 276, 100));
        // Sits higher than the normal title, which leaves room for the "Coming soon" line below
        // it.
        slot.m_Title_Locked = all.Label("Our town", TextStyle.TitleOn(Tone.Grape, 54).Left with { Contour = Palette.Ink }, new Rect(42, 22, 276, 84));
        var soon = all.Label(
            "Coming soon", TextStyle.On(Tone.Grape, 26).Left, new Rect(108, 104, 260, 38));
        Pane.Localize(soon, "MapCatalogModal:ComingSoon");
        slot.m_ComingSoonMessage = soon.SceneObject;

        var fresh = all.Tag("tag-coral", SlotWidth - 90, 16);
        Pane.Localize(fresh.Write("New", TextStyle.Count with { Size = 22 }), "MapCatalogModal:New");
        slot.m_NewTag = fresh.Object;
        (slot.m_TimerContainer, slot.m_TimerLabel, _) = AddTimer(all, 124, BannerHeight - 60);
        return m_Bundle.Add(row.Object.Name, row.Object);
    }

    /// <param name="drawing">Drawing of its paper.</param>
    private SceneObject MakeLook(string name, string drawing, bool isPrize)
    {
        var (row, all, slot) = MakeSlot<MapCatalogItemSlot>(name, LookHeight);
        all.AsButton().Clicked.Calls(slot, s => s.OnSlotPressed);
        slot.m_LockedMaterial = m_Grey;
        slot.m_SlotContainerImage = all.With(art).Picture(drawing, 0, 0);
        (slot.m_NormalContainerSprite, slot.m_LockedContainerSprite) =
            (art.SpriteOf(drawing), art.SpriteOf("look-locked"));
        slot.m_ItemIcon = all.LatePicture(new Rect(12, 8, 136, 112));

        // A prize has its bonus before the button.
        const float bonus = 536;
        // The name stops 10 before whatever is on its right: a prize has a width of 340 before the
        // bonus at 536, any other look 514 before the offer, which starts at 710.
        var place = new Rect(186, 3, (isPrize ? bonus - 10 : 700) - 186, 106);
        slot.m_ItemNameLabel_Normal = all.Label("Teapot fountain", TextStyle.Headline.Left, place);
        slot.m_ItemNameLabel_Locked =
            all.Label("Teapot fountain", TextStyle.Headline.Left.In(Palette.Plum.WithAlpha(0.75f)), place);
        // The name reaches down to 109 and the line about the replaced look starts at 66, so they
        // overlap as placed. This value tells the slot how much room that line needs.
        slot.m_RoomBelowName = 40 * Pane.Unit;
        slot.m_InsteadOf = all.Label("instead of “The great cup”", TextStyle.Caption, place with { Y = 66, Height = 44 });
        // Lock and tick share one spot at the right edge, so showing both would draw one over the
        // other.
        slot.m_LockedOverlay = all.Picture("icon-lock", SlotWidth - 70, LookHeight / 2, 1.3f).SceneObject;
        slot.m_OwnedCheckmark = all.Picture("tick", SlotWidth - 70, LookHeight / 2, 1.7f).SceneObject;

        // The lock says that the prize is still to win.
        var winnable = all.Layer("To win");
        // Lock and button are on one layer, so the slot shows or hides them together. The lock
        // lies on the corner of the item's icon.
        winnable.Picture("icon-lock", 134, 96, 0.8f);
        var play = winnable.GreenButton("Play", new Rect(SlotWidth - 220, 30, 180, 62));
        Pane.Localize(play, "MapCatalogModal:Play");
        play.Clicked.Calls(slot, s => s.DismissAndGoToCookingEvent);
        slot.m_PlayButton = winnable.Object;

        // Only one branch runs, so a prize has no cost button or price displays, and any other
        // look has no bonus labels. Code in the slot must expect the other set to be missing.
        if (isPrize)
        {
            slot.m_BonusAmountLabel = all.Label("+10%", TextStyle.TitleOn(Tone.Honey, 42), new Rect(bonus, 10, 190, 60));
            slot.m_BonusText = all.Label(
                "pennants once you own it", TextStyle.Caption.Centred with { Size = 20 }, new Rect(bonus, 66, 190, 50));
        }
        else
        {
            AddPrices(all, slot);
        }
        (slot.m_TimerContainer, slot.m_TimerLabel_Normal, slot.m_TimerLabel_Locked) = AddTimer(all, 190, 90, isSale: true);
        return m_Bundle.Add(row.Object.Name, row.Object);
    }

    /// <summary>
    /// Makes the part that both kinds of row share. The gap is inside the row, half above and half
    /// below: a look of 128 gets a row of 148, and neighbours end up 20 apart without spacing from
    /// the list. Scaling applies to "All", so the row keeps its size in the list meanwhile.
    /// </summary>
    private (Pane Row, Pane All, T Slot) MakeSlot<T>(string name, float height) where T : AMapCatalogSlot, new()
    {
        var row = Pane.Template(name, build.Kit, SlotWidth, height + Gap);
        row.Transform.Pivot = new Vector2(0, 1);
        var all = row.Part("All", new Rect(0, Gap / 2, SlotWidth, height));
        var slot = row.Object.AddComponent<T>();
        (slot.m_RootTransform, slot.m_ScalingRoot) = (row.Transform, all.Transform);
        return (row, all, slot);
    }

    /// <param name="isSale">Says that only the sale ends: a look is the player's for good.</param>
    /// <returns>Two labels, of which only one is visible.</returns>
    private static (SceneObject Container, Label Time, Label TimeWhileLocked) AddTimer(
        Pane all, float x, float y, bool isSale = false)
    {
        const float words = 130, room = 190;
        // Leaves space for the clock and, in a sale, for the words before the time. The tag is
        // then 152 + 190 + 8 = 350 wide, otherwise 220.
        var left = isSale ? 22 + words : 22;
        var timer = all.Part("Time left", new Rect(x, y, left + room + 8, 32));
        timer.Fill("tag-coral");
        timer.Picture("icon-clock", 4, 16, 0.9f);
        // Both labels have the same place, so the one for locked slots starts inactive. A caller
        // that shows it must hide the other.
        var locked = AddTime();
        locked.SceneObject.IsActive = false;
        var time = AddTime();
        if (isSale)
        {
            // The negative x is measured from the time label, its later parent: 152 - 130 = 22,
            // right after the clock. Keeping the local numbers when the parent changes is what
            // puts it there.
            var sale = timer.Label("For sale:", TextStyle.Count.Right, new Rect(-words, 0, words - 8, 32));
            Pane.Localize(sale, "MapCatalogModal:ForSale");
            // Hidden with the time.
            sale.SceneObject.SetParent(time.SceneObject, keepWorld: false);
        }
        return (timer.Object, time, locked);

        Label AddTime() => timer.Label("2d 3h", isSale ? TextStyle.Count.Left : TextStyle.Count, new Rect(left, 0, room, 32));
    }

    /// <summary>Adds the price, and the button that leads to the place, where the look is tried on and bought.</summary>
    private static void AddPrices(Pane all, MapCatalogItemSlot slot)
    {
        const float width = 200;
        // Starts at 940 - 200 - 30 = 710, which keeps it clear of the name.
        var offer = all.Part("Offer", new Rect(SlotWidth - width - 30, 0, width, LookHeight));
        slot.m_CostButton = offer.Object;
        var look = offer.TealButton("Look", new Rect(0, 52, width, 58));
        Pane.Localize(look, "MapCatalogModal:Look");
        // Does the same as a tap on the rest of the row, so both ways lead to the same place.
        look.Clicked.Calls(slot, s => s.OnSlotPressed);
        var container = offer.Part("Price", new Rect(0, 8, width, 44));
        slot.m_CostDisplaysContainer = container.Transform;
        (slot.m_SingleCostDisplay, slot.m_DualCostDisplay1, slot.m_DualCostDisplay2) =
            (AddPrice("Single"), AddPrice("First"), AddPrice("Second"));

        MapCatalogItemSlot.CurrencyDisplay AddPrice(string name)
        {
            // A point without size in the middle of the container, so icon and amount are placed
            // to its left and right. All three displays start at this same point, and the slot
            // moves or hides each by its root.
            var price = container.Middle(name, 0, 0);
            return new()
            {
                displayRoot = price.Transform,
                currencyIcon = price.LatePicture(new Rect(-46, -18, 36, 36)),
                amountLabel = price.Label("50", TextStyle.Number.Left, new Rect(-4, -22, 90, 44)),
            };
        }
    }
}
