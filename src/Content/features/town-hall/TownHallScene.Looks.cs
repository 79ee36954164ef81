/*
 * Builds the prefabs that three of the book's tabs put in their lists: single looks, whole sets
 * and restaurants. Each Make method draws a template, attaches a slot component, hands it the
 * parts it works with, and adds the finished object to m_Bundle, whose result the tab keeps as its
 * prefab. States that exclude one another are stacked in the same place as separate objects, one
 * field for each. MakeSet takes the prefab from MakeSetItem, so that one has to be made first. The
 * small memento displays come from AddMemento, which needs m_Details from the constructor.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Rows for looks, sets and restaurants.</remarks>
internal sealed partial class TownHallScene
{
    /// <summary>
    /// Height of one look within a set. MakeSet derives its line distance, its containers and its
    /// own height from it. The width 364 is written out in both methods, so a change of the width
    /// has to be made twice.
    /// </summary>
    private const float SetItemHeight = 212;

    private SceneObject MakeLook()
    {
        // The paper keeps 6 free on each side: 150 - 12 = 138 high and 776 - 12 = 764 wide.
        // Positions below are relative to the paper, not to the row.
        const float height = 150, paper = height - 12;
        var row = MakeRow("HallLook", height);
        var all = row.Part("All", new Rect(6, 6, ListWidth - 12, paper));
        var look = row.Object.AddComponent<TownHallCustomizeSlot>();
        look.m_BackgroundLocked = AddPaper("Locked", "tile-locked");
        look.m_BackgroundComplete = AddPaper("Open", "tile");
        look.m_BackgroundOwned = AddPaper("Owned", "tile-owned");
        look.m_ItemIcon = AddPicture(all.Part("Picture", new Rect(12, 4, 164, paper - 8)), "Look");
        look.m_ItemName = all.Label("Harbour roof", TextStyle.Headline.Left with { Size = 26 }, new Rect(186, 16, 400, 56));
        // Ends before the timer, which may be below the price.
        var state = new Rect(186, 76, 206, 40);
        // The labels made with the rectangle "state" lie exactly on top of one another, so two of
        // them active at once would be unreadable.
        look.m_IsEquippedLabel = AddState("On the hall", "TownHall:Equipped");
        look.m_PreviewLabel = AddState("Preview", "TownHall:Preview");
        look.m_UnlockedLabel = all.Label("To be had", TextStyle.Body.Left.In(Palette.Plum), state);
        Pane.Localize(look.m_UnlockedLabel, "TownHall:Unlocked");
        // Two lines, up to the price.
        look.m_QuestLabel = all.Label("For a quest", TextStyle.Caption.Left, new Rect(186, 70, 404, 56));
        look.m_OwnedLabel = AddState("Yours", "TownHall:Sets:Owned");
        look.m_LockedIcon = all.Picture("icon-lock", 150, 106).SceneObject;
        look.m_EquippedTick = all.Picture("tick", 150, 106, 1.2f).SceneObject;
        look.m_Timer = all.Timer(new Rect(470, 92, 284, 36), MarrowickUITimer.TimeLeft, TextStyle.Caption);
        look.m_ExpiredContainer = AddState("Over", "TownHall:Over").SceneObject;
        look.m_PriceLabel = all.Label("5", TextStyle.Headline.Centred with { Size = 26 }, new Rect(596, 40, 156, 58));
        // Has to come before the mementos, since AddMemento makes each tile a button too. In the
        // other order, the first button below the row would belong to a memento.
        var select = all.Layer("Select").AsButton();
        select.Clicked.Calls(look, l => l.SelectButtonTapped);
        // Filled from the right: display 0 spans 646 to 752, display 1 spans 534 to 640. Swapping
        // the direction would change which place the first memento gets.
        look.m_MementoDisplays =
            [.. Enumerable.Range(0, 2).Select(i => AddMemento(all, new Rect(646 - i * 112, 16, 106, 106), withWords: false))];
        // The game uses the first button below a row for the row itself.
        return m_Bundle.Add(row.Object.Name, row.Object);

        // The selected drawing is a child of the background, so it can only be seen together with
        // that background. Each of the three papers therefore needs its own.
        SceneObject AddPaper(string name, string drawing)
        {
            var background = all.Layer(name);
            background.Fill(drawing);
            background.Layer("Selected").Fill("tile-selected");
            return background.Object;
        }

        Label AddState(string text, string id)
        {
            var label = all.Label(text, TextStyle.Body.Left.In(Palette.Plum), state);
            Pane.Localize(label, id);
            return label;
        }
    }

    private SceneObject MakeSetItem()
    {
        const float width = 364, height = SetItemHeight;
        // Uses the plain template instead of MakeRow, because the item is placed in a container of
        // MakeSet and not directly in a list. Its size has to match those containers, 364 by 212.
        var all = Pane.Template("HallSetItem", m_Build.Kit, width, height);
        var item = all.Object.AddComponent<TownHallSetItem>();
        // Papers come before the texts and pictures, so that these lie on top. The locked paper
        // waits in a variable until the lock is drawn, as both belong to one array.
        var locked = AddPaper("Locked", "tile-locked");
        item.m_UnlockedObjects = [AddPaper("Open", "tile").Object];
        item.m_OwnedObjects = [AddPaper("Owned", "tile-owned").Object];
        item.m_PreviewObjects = [AddPaper("Preview", "tile-selected").Object];
        var equipped = AddPaper("Equipped", "tile-owned");
        equipped.Picture("tick", width - 12, 12, 1.3f);
        item.m_EquippedObjects = [equipped.Object];
        item.m_NameLabel = all.Label("Harbour roof", TextStyle.Caption.Centred.In(Palette.Ink), new Rect(50, 8, width - 100, 34));
        item.m_Icon = AddPicture(all.Part("Picture", new Rect(30, 42, width - 60, 118)), "Look");
        item.m_StatusLabel = all.Label("Yours", TextStyle.Number with { Size = 24 }, new Rect(60, height - 48, width - 120, 36));
        // The label exists only now, after the papers, so the array is built again with the label
        // at its end. "Yours" is thereby switched together with the owned paper.
        item.m_OwnedObjects = [.. item.m_OwnedObjects, item.m_StatusLabel.SceneObject];
        var mark = all.Layer("Lock");
        mark.Picture("icon-lock", width - 34, 30);
        item.m_LockedObjects = [locked.Object, mark.Object];
        var over = all.Tag("tag-paper", width / 2, 100);
        Pane.Localize(over.Write("Over", TextStyle.Small.Centred), "TownHall:Over");
        item.m_ExpiredContainer = over.Object;
        all.Layer("Select").AsButton().Clicked.Calls(item, i => i.OnSetItemTapped);
        item.m_MementoDisplays = [AddMemento(all, new Rect(width - 92, height - 100, 84, 84), withWords: false)];
        return m_Bundle.Add(all.Object.Name, all.Object);

        Pane AddPaper(string name, string drawing)
        {
            var paper = all.Layer(name);
            paper.Fill(drawing);
            return paper;
        }
    }

    private SceneObject MakeSet(SceneObject item)
    {
        // Two lines of two looks below a head of 80. With line = 212 + 8 = 220 the row is 96 + 440
        // = 536 high. The second line ends at 80 + 220 + 212 = 512, within the 524 of the paper.
        const float cell = 372, line = SetItemHeight + 8, height = 96 + 2 * line;
        var row = MakeRow("HallSet", height);
        var all = row.Part("All", new Rect(4, 5, ListWidth - 8, height - 12));
        var set = row.Object.AddComponent<TownHallSetsSlot>();
        set.m_SetItemPrefab = item;
        (set.m_BackgroundProgress, set.m_BackgroundComplete, set.m_BackgroundLimitedTime) =
            (AddPaper("In progress", "card"), AddPaper("Complete", "tile-owned"), AddPaper("For a while", "tile-selected"));
        set.m_SetNameAndProgress = all.Label("Harbour hall  2/4", TextStyle.Headline.Left with { Size = 26 }, new Rect(22, 14, 330, 56));
        // Same text in the same place, but 230 wide instead of 330, so that it ends at 252, where
        // the timer begins. The two must not be visible together.
        set.m_SetNameAndProgressShort =
            all.Label("Harbour hall  2/4", TextStyle.Headline.Left with { Size = 26 }, new Rect(22, 14, 230, 56));
        set.m_Timer = all.Timer(new Rect(250, 20, 150, 44), style: TextStyle.Body);

        var reward = all.Part("Reward", new Rect(ListWidth - 246, 12, 226, 62));
        // Three states of the reward over the same area, each with its own icon and amount.
        var (incomplete, claimed, collect) = (reward.Layer("Promised"), reward.Layer("Collected"), reward.Layer("Ready"));
        claimed.Picture("tick", 200, 30, 1.3f);
        var button = collect.GreenButton("Collect", new Rect(56, 0, 170, 58));
        Pane.Localize(button, "TownHall:Collect");
        button.Clicked.Calls(set, s => s.OnCollectSetRewardButtonTapped);
        // Both arrays keep the order promised, collected, ready, so that one index means the same
        // state in each. The icon moves to make room: at 132 for the tick at 200, at 0 for the
        // button that starts at 56.
        set.m_RewardIcons = [AddIcon(incomplete, 164), AddIcon(claimed, 132), AddIcon(collect, 0)];
        set.m_RewardAmounts = [AddAmount(incomplete, 164), AddAmount(claimed, 132), AddAmount(collect, 0)];
        (set.m_RewardIncompleteContainer, set.m_RewardClaimedContainer, set.m_RewardCollectContainer) =
            (incomplete.Object, claimed.Object, collect.Object);

        // Both buttons get the same rectangle from AddButton, so only one of them can be of use at
        // a time.
        set.m_EquipSetButton = AddButton("Put on", "TownHall:Wear");
        set.m_EquipSetButton.Clicked.Calls(set, s => s.OnEquipSetButtonTapped);
        set.m_UnequipSetButton = AddButton("Take off", "TownHall:TakeOff");
        set.m_UnequipSetButton.Clicked.Calls(set, s => s.OnUnequipSetButtonTapped);
        // Integer division gives the line, the remainder gives the column. For i = 3 this is x =
        // 16 + 1 * 372 = 388 and y = 80 + 1 * 220 = 300. The right column ends at 388 + 364 = 752,
        // within the paper's 768.
        set.m_ItemContainers =
            [.. Enumerable.Range(0, 4).Select(i => all.Part($"Look {i + 1}", new Rect(16 + i % 2 * cell, 80 + i / 2 * line, 364, SetItemHeight)).Object)];
        return m_Bundle.Add(row.Object.Name, row.Object);

        SceneObject AddPaper(string name, string drawing)
        {
            var paper = all.Layer(name);
            paper.Fill(drawing);
            return paper.Object;
        }

        Button AddButton(string text, string id)
        {
            var made = all.CreamButton(text, new Rect(352, 14, 160, 56));
            Pane.Localize(made, id);
            return made;
        }

        static Image AddIcon(Pane holder, float x) => AddPicture(holder.Part("Icon", new Rect(x, 2, 54, 54)), "Picture");

        // Sits 14 to the right of the icon's left edge and over its lower part, so it follows the
        // icon wherever x puts it.
        static Label AddAmount(Pane holder, float x) =>
            holder.Label("3", TextStyle.Count with { Size = 24, Contour = Palette.Ink }, new Rect(x + 14, 32, 54, 28));
    }

    private SceneObject MakeVenue()
    {
        // The page has room for all four restaurants.
        const float height = 146;
        var row = MakeRow("HallVenue", height);
        var venue = row.Object.AddComponent<TownHallVenueSlot>();
        var all = row.Part("All", new Rect(6, 4, ListWidth - 12, height - 8));
        venue.m_Backgrounds = [AddPaper("Paper", "tile")];
        venue.m_BackgroundsSelected = [AddPaper("Chosen", "tile-selected")];
        venue.m_VenueIcons = AddPicture(all.Part("Icon", new Rect(18, 6, 156, 128)), "Picture");
        // The icons belong to LevelsContent, so this row depends on that feature being part of the
        // build.
        venue.m_VenueIconsConfig = m_Build.Get<LevelsContent>().Icons;
        venue.m_VenueNames =
            [all.Label("Nell's Diner", TextStyle.Headline.Left with { Size = 28 }, new Rect(190, 26, 400, 46))];
        // Star and goal mark share one spot before the progress text. The goal mark is drawn from
        // the artwork of "town", hence the change of artwork for this one picture.
        venue.m_Star = all.Star(208, 98, 17).SceneObject;
        venue.m_GoalMark = all.With(m_Build.Art("town")).Picture("goal-mark", 208, 98, 0.8f).SceneObject;
        venue.m_ProgressLabels = [all.Label("12/90", TextStyle.Number.Left, new Rect(234, 76, 200, 44))];
        (venue.m_LockedContainer, venue.m_InProgressContainer, venue.m_CompleteContainer) =
            (AddMark("Locked", "icon-lock"), all.Layer("In progress").Object, AddMark("Complete", "tick"));
        all.Layer("Select").AsButton().Clicked.Calls(venue, v => v.SelectButtonTapped);
        return m_Bundle.Add(row.Object.Name, row.Object);

        SceneObject AddPaper(string name, string drawing)
        {
            var paper = all.Layer(name);
            paper.Fill(drawing);
            return paper.Object;
        }

        // Only the locked and the complete state get a mark. The state in progress has an empty
        // layer, so its field still holds an object that can be switched like the other two.
        SceneObject AddMark(string name, string drawing)
        {
            var mark = all.Layer(name);
            mark.Picture(drawing, ListWidth - 76, height / 2 - 6, 1.2f);
            return mark.Object;
        }
    }
}
