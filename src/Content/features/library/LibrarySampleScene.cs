/*
 * Builds three scenes for trying out parts: a page with guests, rewards and Nell, a list of gift
 * contents, and a window for an outfit. Add makes the page and registers it, then calls the
 * methods for the other two, which register their own. All of them go into the bundle of
 * LibrarySample, as do the guest template and its clips. The page's buttons call the LibrarySample
 * on its root, so the methods that fill the page store their parts there.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Developer scene: parts for guests and clothes that no other screen uses at the moment.</summary>
internal sealed class LibrarySampleScene(ContentBuild build)
{
    /// <summary>
    /// Caption of the button that shows the outfit, and also the first title of the outfit's
    /// window.
    /// </summary>
    private const string RainyDay = "Rainy day";
    /// <summary>
    /// Set that the equipper in the outfit window is given. It has to match a set known to the
    /// game.
    /// </summary>
    private const int RainyDayId = 3001;

    private readonly BundleDraft m_Bundle = build.Bundle(LibrarySample.Bundle);

    public void Add()
    {
        var screen = Pane.Screen("LibrarySample", build.Kit);
        screen.Fill("backdrop");
        screen.BackKey().Calls(screen.Object.AddComponent<CancelButton>(), b => b.OnExit);
        var sample = screen.Object.AddComponent<LibrarySample>();
        var page = screen.Middle("Page", 1600, 1000);
        // The two cards and the buttons' card leave a margin of 30 at the edges of the page of
        // 1600 by 1000.
        AddGuests(sample, page.Card(new Rect(30, 30, 860, 940)));
        AddRewards(sample, page.Card(new Rect(910, 30, 660, 300)));
        AddNell(sample, page);
        m_Bundle.AddScene(screen.Object.Name, screen.Object);
        AddLevelRewards();
        AddOutfit();
    }

    /// <summary>
    /// Gives the scroller the content to fill and the template to fill it with. No guest is placed
    /// here.
    /// </summary>
    private void AddGuests(LibrarySample sample, Pane card)
    {
        var (content, _) = card.MakeView<ScrollView>("Guests", new Rect(14, 14, 832, 912), isRow: false);
        sample.m_Guests = card.Object.AddComponent<CharacterLibraryScroller>();
        (sample.m_Guests.m_ScrollViewContent, sample.m_Guests.m_CharacterSlotPrefab) = (content.Transform, MakeGuest());
    }

    /// <summary>Template of a guest, centred on its origin.</summary>
    private SceneObject MakeGuest()
    {
        const float width = 200, height = 290;
        var root = Pane.Template("PlainLibrarySlot", build.Kit, width, height);
        var slot = root.Object.AddComponent<CharacterLibrarySlot>();
        // Inset by 6 on each side, which leaves 188 by 278. The clips move this part and not the
        // root, so they don't disturb the position that the root gets in the list.
        var all = root.Part("All", new Rect(6, 6, width - 12, height - 12));
        all.Fill("tile");
        slot.m_Button = all.AsButton();
        slot.m_Button.Clicked.Calls(slot, s => s.OnSlotButtonPressed);
        slot.m_CharacterIcon = all.LatePicture(new Rect(40, 10, 108, 120));
        slot.m_CharacterLevelText = all.Label("Level 3", TextStyle.Caption.Centred, new Rect(10, 130, 168, 30));
        slot.m_HeartMeter = all.Meter(Tone.Coral, new Rect(24, 164, 140, 30));
        // Badge, tick and lock share the upper right corner. The badge is placed by its own
        // corner: 158 + 14 and 8 + 14 give its middle at 172, 22, where the tick sits.
        slot.m_LevelUpImage = all.Picture("badge", 158, 8).SceneObject;
        slot.m_MaxElements = all.Picture("tick", 172, 22).SceneObject;
        slot.m_LockedElements = all.Picture("icon-lock", 164, 28).SceneObject;
        var (buy, price) = all.BuyButton(Tone.Honey, "Up", "100", new Rect(8, 208, 172, 56));
        slot.m_UpgradeButton = buy.SceneObject.AddComponent<CharacterLevelUpButton>();
        slot.m_UpgradeButton.m_PriceDisplay = buy.SceneObject.AddComponent<PriceDisplay>();
        slot.m_UpgradeButton.m_PriceDisplay.m_PriceLabel = price;

        slot.m_Animator = root.Object.AddComponent<Animator>();
        // States for highlighting all start at 1 and grow to 1.05 within 120, while "normal" holds
        // 1. The shake of "locked" ends at 0, so the tile isn't left tilted.
        slot.m_Animator.Data = m_Bundle.Add("plain_slot_clips", new AnimatorData()
            .AddState("normal", Grow(1))
            .AddState("Highlighted", Grow(1.05f))
            .AddState("highlighted_max_level", Grow(1.05f))
            .AddState("highlighted_not_enough_hearts", Grow(1.05f))
            .AddState("locked", new ClipDraft(root.Object)
                .Turn(all.Object, (0, 0), (60, 4), (140, -4), (220, 2), (300, 0)).Finish()));
        return m_Bundle.Add(root.Object.Name, root.Object);

        // Scales the inner part from its usual size. With 1 both keys are equal and the tile stays
        // still.
        AnimationClip Grow(float scale) => new ClipDraft(root.Object).Scale(all.Object, (0, 1), (120, scale)).Finish();
    }

    private void AddRewards(LibrarySample sample, Pane card)
    {
        const int count = 5;
        var rewards = sample.m_Rewards = card.Object.AddComponent<CharacterDetailsRewards>();
        rewards.rewardProgressBar = card.Meter(Tone.Coral, new Rect(40, 30, 580, 36));
        // The array has a fixed length, so it must be as long as the loop below.
        rewards.rewardItems = new SceneObject?[count];
        for (var i = 0; i < count; i++)
        {
            // Cells of 112 with gaps of 12. The fifth ends at 26 + 4 * 124 + 112 = 634, again 26
            // from the edge of the card of 660.
            var cell = card.Part($"Reward {i + 1}", new Rect(26 + i * 124, 90, 112, 170));
            cell.Fill("tile");
            var reward = cell.Object.AddComponent<CharacterLevelUpReward>();
            reward.rewardAsyncImage = cell.LatePicture(new Rect(12, 12, 88, 92));
            // The same image that the late picture fills, so the late picture has to be made
            // first.
            reward.rewardImage = reward.rewardAsyncImage.NewImageSlot;
            reward.checkIconObject = cell.Picture("tick", 96, 18).SceneObject;
            reward.lockIconObject = cell.Picture("icon-lock", 96, 18, 0.7f).SceneObject;
            var info = cell.RoundButton(Tone.Cream, "icon-gift", 56, 134, 25);
            info.SceneObject.Name = $"Contents {i + 1}";
            info.SceneObject.AddComponent<CharacterLevelUpRewardsInfoButton>();
            rewards.rewardItems[i] = cell.Object;
        }
    }

    /// <summary>
    /// Puts Nell on the page with buttons that call her in, send her off and open the outfit
    /// window.
    /// </summary>
    private void AddNell(LibrarySample sample, Pane page)
    {
        var stage = page.Point("Stage", 1100, 900);
        // The component that moves Nell sits on this extra point, below the stage, so that its
        // movement is relative to the stage and apart from the figure's own scale.
        var place = stage.Point("Place", 0, 0);
        var figure = place.Point("Nell", 0, 0, 1.5f).Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.TakesRays) = (build.Get<NellContent>().Skeleton, false);
        figure.SceneObject.AddComponent<ManualAvatarEquipsComponent>();
        var nell = sample.m_Nell = place.Object.AddComponent<LevelOutroPimsy>();
        nell.m_Pimsy = figure.SceneObject;
        (nell.m_OnscreenDest1X, nell.m_OnscreenDest1XTime, nell.m_OnscreenDest2XTime) = (24, 0.2f, 0.3f);
        nell.m_OffscreenXTime = 0.3f;
        // Lies 400 beyond the right edge of the page, which is 1600 wide.
        sample.m_Wings = page.Point("Wings", 2000, 900).Transform;

        // The buttons call the sample by method, so LibrarySample has to keep CallNell,
        // DismissNell and ShowOutfit.
        var buttons = page.Card(new Rect(1290, 360, 280, 330));
        buttons.TealButton("Nell comes", new Rect(20, 24, 240, 62)).Clicked.Calls(sample, t => t.CallNell);
        buttons.TealButton("Nell goes", new Rect(20, 100, 240, 62)).Clicked.Calls(sample, t => t.DismissNell);
        buttons.TealButton(RainyDay, new Rect(20, 176, 240, 62)).Clicked.Calls(sample, t => t.ShowOutfit);
        var news = buttons.GrapeButton("Collections", new Rect(20, 252, 240, 58));
        var enabler = news.SceneObject.AddComponent<CollectionsMapButtonEnabler>();
        (enabler.m_MapButton, enabler.m_NotificationBadge) = (news, buttons.Picture("badge", 240, 244).SceneObject);
    }

    /// <summary>Adds the contents of gifts that hold several things.</summary>
    private void AddLevelRewards()
    {
        // Number of rows that exist from the start. They are built here and collected in the
        // list's cells, not made from a template.
        const int most = 4;
        const float width = 640, height = 150;
        var screen = Pane.Screen("CharacterLevelRewards", build.Kit);
        screen.Dim(0.55f);
        var panel = screen.Middle("Panel", 720, 420);
        panel.Fill("panel");
        panel.Title("Gifts", Tone.Coral, 300);
        var list = screen.Object.AddComponent<CharacterLevelRewardsList>();
        panel.CloseButton().onTapped.Calls(list, l => l.OnCloseButton);
        var (content, _) = panel.MakeView<ScrollView>("List", new Rect(40, 70, width, 300), isRow: false);
        // Four rows of 150 need 600, twice the height of the view, so the list scrolls. The
        // transform doesn't count in the pane's measure, hence the factor.
        content.Transform.SetSize(Axis.Vertical, most * height * Pane.Unit);
        list.m_ScrollViewContentRect = content.Transform;
        for (var i = 0; i < most; i++)
        {
            var row = content.Part($"Gift {i + 1}", new Rect(0, i * height, width, height));
            // The tray is 14 shorter than the row, which makes the gap to the next one.
            row.Tray(new Rect(0, 0, width, height - 14));
            var cell = row.Object.AddComponent<CharacterLevelUpRewardInfoCell>();
            cell.m_CanvasGroup = row.Object.AddComponent<CanvasGroup>();
            cell.rewardBundleIconImage = row.LatePicture(new Rect(16, 18, 100, 100));
            // Tiles of 104 with gaps of 12: four take 452 of the 480. Only the item is needed
            // here, as the template for the grid's tiles.
            var (_, item) = row.RecyclingGrid<WrappedScrollRectListItem>(new Rect(136, 14, 480, 110), new Vector2(104, 104), gap: 12);
            item.RewardTile(new Rect(0, 0, 104, 104));
            list.m_RewardInfoCells.Add(cell);
        }
        m_Bundle.AddScene(screen.Object.Name, screen.Object);
    }

    /// <summary>
    /// Adds the window in which Nell wears a whole set, with a grid of the set's items beside her.
    /// </summary>
    private void AddOutfit()
    {
        var screen = Pane.Screen(ScenePaths.kAvatarPurchaseOutfitModal.name!, build.Kit);
        screen.Dim(0.55f);
        var panel = screen.Middle("Panel", 760, 620);
        panel.Fill("panel");
        var title = panel.Title(RainyDay, Tone.Teal, 400);
        panel.CloseButton().onTapped.Calls(panel.Object.AddComponent<CancelButton>(), b => b.OnExit);
        // Finds the component that the line above has just added, so close button and back key
        // share one. In the other order there would be nothing to find.
        screen.BackKey().Calls(panel.Object.GetComponent<CancelButton>()!, b => b.OnExit);
        panel.Stage(new Rect(40, 64, 370, 510));
        var nell = panel.Point("Nell", 225, 540, 1.6f);
        var figure = nell.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.TakesRays) = (build.Get<NellContent>().InCloset, false);
        (figure.StartingAnimation, figure.StartingLoop) = (NellContent.Idle, true);
        nell.Object.AddComponent<AvatarEquipsComponent>();
        var view = screen.Object.AddComponent<AvatarOutfitScreen>();
        // Ties set, figure and title together: the equipper gets the title's label for the name of
        // the set. Nell must already have her equips component, which is added above.
        view.m_Equipper = panel.Object.AddComponent<AvatarSetEquipper>();
        (view.m_Equipper.m_SetId, view.m_Equipper.m_PimsyAvatar, view.m_Equipper.m_SetNameText) =
            (RainyDayId, nell.Object, title);
        // Two columns of 130 with a gap of 14 take 274 of the 290. The cell is filled below as the
        // pattern for all items.
        var (list, cell) = panel.RecyclingGrid<AvatarOutfitCell>(new Rect(440, 250, 290, 300), new Vector2(130, 130), gap: 14);
        cell.Fill("tile");
        cell.Behaviour.image = LibraryParts.Picture(cell, new Rect(14, 10, 102, 104));
        cell.Behaviour.quantityText = cell.Label("2", TextStyle.Count, new Rect(80, 96, 44, 30));
        view.m_Items = list;
        m_Bundle.AddScene(screen.Object.Name, screen.Object);
    }
}
