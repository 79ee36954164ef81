/*
 * Builds the scrolling pages of the closet and the templates that fill them. AddItems makes the
 * slots, a banner and a separator, and gives them to one scroller for clothes and one for extras;
 * AddSets does the same for the list of sets. Both build their lists through AddList and their
 * templates through MakeItem, so position and size follow one rule. The templates go into
 * m_Bundle, and the components on the pages hold what it returns.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Pages for single items and for sets.</remarks>
internal sealed partial class ClosetScene
{
    /// <summary>
    /// Height of the tray in a set's row. Its template is 12 higher, which leaves 4 above the tray
    /// and 8 below as the gap to the next row.
    /// </summary>
    private const float SetHeight = 232;

    /// <summary>Items in each row of their pages.</summary>
    private const int InRow = 3;

    /// <summary>Adds templates for both lists.</summary>
    private void AddItems(Pane clothes, Pane extras)
    {
        // Outfits are higher than they are wide.
        var outfit = m_Bundle.Add("AvatarOutfitSlot", MakeSlot("AvatarItemSlot", 820 / InRow, 266, new(206, 236)));
        // Whole-number division gives 820 / 3 = 273, so three columns take 819 of the 820.
        // Scrollers use the same InRow, so columns and widths change together.
        var extra = m_Bundle.Add("AvatarItemSlot", MakeSlot("AvatarItemSlot", 820 / InRow, 238, new(206)));
        var banner = m_Bundle.Add("AvatarFeaturedItemSlot", MakeBanner());
        var separator = m_Bundle.Add("AvatarLockedSeparator", MakeSeparator());
        foreach (var (page, category, slot) in new[]
        {
            (clothes, AvatarItemScroller.CategoryType.Torso, outfit),
            (extras, AvatarItemScroller.CategoryType.Accessories, extra),
        })
        {
            // Both pages share the banner and the separator; only the slot differs.
            var scroller = AddScroller(page, category);
            (scroller.m_AvatarSlotPrefab, scroller.m_FeaturedSlotPrefab) = (slot, banner);
            scroller.m_LockedSeparatorPrefab = separator;
        }
    }

    /// <summary>Adds a list as large as the page, and returns its content.</summary>
    private static Pane AddList(Pane page)
    {
        var place = new Rect(0, 0, page.Size.X, page.Size.Y);
        // Callers put their items into the content, not into the page, or they would not scroll.
        var (content, view) = page.MakeView<ScrollView>("List", place, isRow: false);
        page.MoreBelow(view, place);
        return content;
    }

    private static AvatarItemScroller AddScroller(Pane page, AvatarItemScroller.CategoryType category)
    {
        var content = AddList(page);
        var scroller = page.Object.AddComponent<AvatarItemScroller>();
        (scroller.categoryType, scroller.m_ScrollViewContent) = (category, content.Transform);
        (scroller.numColumns, scroller.leftPadding, scroller.bottomPadding) = (InRow, 0, 10 * Pane.Unit);
        return scroller;
    }

    /// <summary>Template for a list that grows while it is filled.</summary>
    private Pane MakeItem(string name, float width, float height)
    {
        var item = Pane.Template(name, build.Kit, width, height);
        // Hangs the item from the top left corner by half its size, so its own corner meets that
        // of the list: a banner of 820 by 146 has its centre at 410, 73.
        item.Hang(new Vector2(0, 1), new Vector2(width, height) / 2);
        return item;
    }

    /// <param name="size">Size of the tile, which is centred in its place.</param>
    private SceneObject MakeSlot(string name, float width, float height, Vector2 size)
    {
        var place = MakeItem(name, width, height);
        var slot = place.Object.AddComponent<AvatarItemSlotRegular>();
        var tile = place.Middle("Tile", size.X, size.Y);
        slot.m_BackgroundImageCommon = tile.Fill("tile");
        slot.m_BackgroundLocked = tile.Fill("tile-locked");
        // Tiles of 206 get larger marks. Those of 120 in a set count as small, since the limit
        // itself is excluded.
        var isLarge = size.X > 120;
        // Only own clothes get a tick, since it means "yours". What is tried on is marked by the frame alone.
        slot.m_EquippedCheckmark = tile.Fill("tile-selected");
        slot.m_EquippedCheckmark.SceneObject.AddComponent<TutorialInteractible>();
        slot.m_BackgroundSelected = tile.Fill("tile-selected");
        // Placed by the measures of the tile, then moved under the selected background so that it
        // shows and hides with it. keepWorld is false, so the local position is kept.
        tile.Picture("tick", size.X - 12, 14, isLarge ? 1.2f : 1).SceneObject
            .SetParent(slot.m_BackgroundSelected.SceneObject, keepWorld: false);
        // Leaves a tenth free on each side, 8 percent above and 12 below, where the ribbon sits.
        // On a tile of 206 the icon gets about 165.
        var icon = tile.Part("Icon", new Rect(size.X * 0.1f, size.Y * 0.08f, size.X * 0.8f, size.Y * 0.8f));
        slot.m_IconImage = icon.Object.AddComponent<Image>();
        (slot.m_IconImage.KeepsAspect, slot.m_IconImage.TakesRays) = (true, false);
        slot.m_LockedOverlay =
            tile.Picture("icon-lock", size.X - (isLarge ? 22 : 12), isLarge ? 20 : 14, isLarge ? 1.2f : 0.8f).SceneObject;
        var ribbon = tile.Tag("tag-coral", size.X / 2, size.Y - 14);
        Pane.Localize(ribbon.Write("Featured", TextStyle.Count), "Closet:Featured");
        slot.m_FeaturedRibbon = ribbon.Object;
        var loading = tile.Point("Loading", size.X / 2, size.Y / 2, 0.7f);
        loading.NotchWheel();
        slot.m_DownloadingOverlay = loading.Object;
        (slot.m_TimerContainer, slot.m_TimerLabel) = AddTime(tile, size);
        tile.AsButton().Clicked.Calls(slot, s => s.OnSlotPressed);
        return place.Object;
    }

    /// <summary>
    /// The strip starts 24 above the lower edge and is 32 high, so it hangs 8 over the tile. The
    /// container is returned with the label so that the slot can hide both together.
    /// </summary>
    private static (SceneObject Container, Label Time) AddTime(Pane tile, Vector2 size)
    {
        var time = tile.Part("Time left", new Rect(6, size.Y - 24, size.X - 12, 32));
        time.Fill("tag-coral");
        return (time.Object, time.Label("2d 6h", TextStyle.Count, new Rect(4, 0, size.X - 20, 32)));
    }

    private SceneObject MakeBanner()
    {
        // As wide as the whole list, so it takes a row of its own above three columns' width.
        var banner = MakeItem("AvatarFeaturedItemSlot", 820, 146);
        var slot = banner.Object.AddComponent<AvatarFeaturedItemSlot>();
        slot.m_BackgroundImage = banner.Part("Picture", new Rect(0, 4, 820, 136)).Object.AddComponent<Image>();
        (slot.m_BackgroundImage.KeepsAspect, slot.m_BackgroundImage.TakesRays) = (true, false);
        slot.m_DescriptionText =
            banner.Label("Gull wings", TextStyle.TitleOn(Tone.Grape, 30), new Rect(296, 12, 356, 112));
        banner.AsButton().Clicked.Calls(slot, s => s.OnPressed);
        return banner.Object;
    }

    private SceneObject MakeSeparator()
    {
        var bar = MakeItem("AvatarLockedSeparator", 820, 50);
        bar.Part("Line", new Rect(20, 24, 780, 4)).Object.AddComponent<Image>().Colour = Palette.Cream;
        // Centred on the line, so the paper covers its middle and the line shows on both sides.
        var note = bar.Tag("tag-paper", 410, 25);
        Pane.Localize(note.Write("Still to be found", TextStyle.Caption.Centred), "Closet:StillToFind");
        return bar.Object;
    }

    private void AddSets(Pane page)
    {
        var content = AddList(page);
        var view = page.Object.AddComponent<AvatarSetListView>();
        (view.m_ScrollViewContent, view.m_SlotPrefab) = (content.Transform, m_Bundle.Add("AvatarSetListItem", MakeSet()));
        (view.topPadding, view.leftPadding, view.bottomPadding) = (8 * Pane.Unit, 0, 2 * Pane.Unit);
    }

    private SceneObject MakeSet()
    {
        // Number of places in a row. They stand 134 apart, at 84, 218, 352 and 486, so tiles of
        // 120 keep gaps of 14. The last ends at 546, before the buttons at 602; a fifth would run
        // under them.
        const int most = 4;
        const float tile = 120;
        var place = MakeItem("AvatarSetListItem", 820, SetHeight + 12);
        var row = place.Part("Row", new Rect(4, 4, 812, SetHeight));
        row.Fill("tray");
        var item = place.Object.AddComponent<AvatarSetListItem>();
        item.headerText = row.Label("Rainy day 1/2", TextStyle.Headline.Left, new Rect(26, 14, 420, 42));
        item.m_SlotPrefab = m_Bundle.Add("AvatarSetItemSlot", MakeSlot("AvatarSetItemSlot", tile, tile, new(tile)));
        item.m_SlotParents = [.. Enumerable.Range(0, most)
            .Select(i => row.Point($"Item {i + 1}", 84 + i * 134, 140).Object)];
        (item.m_TimerContainer, item.m_TimerLabel) = AddTime(row.Part("Time", new Rect(450, 12, 130, 40)), new(130));

        // Collect, Wear and Take off share this rectangle, so only one of them may be active at a
        // time.
        var action = new Rect(602, 144, 190, 66);
        item.rewardButton = row.GreenButton("Collect", action);
        Pane.Localize(item.rewardButton, "Closet:Collect");
        var reward = row.Part("Reward", new Rect(0, -104, 190, 86));
        // Moved under the button with its local place kept, so the reward shows only with Collect.
        // From -104 with a height of 86 it ends 18 above the button.
        reward.Object.SetParent(item.rewardButton.SceneObject, keepWorld: false);
        var display = reward.Object.AddComponent<ItemDisplay>();
        display.m_ItemIcon = reward.Part("Icon", new Rect(18, 4, 80, 80)).Object.AddComponent<Image>();
        (display.m_ItemIcon.KeepsAspect, display.m_ItemIcon.TakesRays) = (true, false);
        display.m_QuantityLabel = reward.Label("5", (TextStyle.Number with { Size = 36 }).Left, new Rect(106, 18, 80, 52));
        var icon = display.m_ItemIcon.SceneObject;
        item.m_Animator = place.Object.AddComponent<Animator>();
        // "rest" holds the icon straight. The fidget swings it for 360 ms, keeps it still until
        // 1600 and then leads back to itself, so it repeats until another state is chosen.
        item.m_Animator.Data = m_Bundle.Add("closet_set_clips", new AnimatorData()
            .AddState("rest", new ClipDraft(place.Object).Turn(icon, (0, 0)).Finish(100))
            .AddState("collect_reward_fidget", new ClipDraft(place.Object)
                .Turn(icon, (0, 0), (80, 7), (180, -7), (280, 5), (360, 0), (1600, 0)).Finish())
            .AtEnd("collect_reward_fidget", "collect_reward_fidget"));
        item.equipButton = row.TealButton("Wear", action);
        Pane.Localize(item.equipButton, "Collection:Button:Wear:Name");
        item.unequipButton = row.CreamButton("Take off", action);
        Pane.Localize(item.unequipButton, "avatar_set:unequip");
        // The row starts with Collect alone, as the other two lie on the same spot.
        item.equipButton.SceneObject.IsActive = item.unequipButton.SceneObject.IsActive = false;
        return place.Object;
    }
}
