/*
 * Builds the scene in which the player picks a level of the regatta. Add makes the screen and its
 * modal, then one helper after another adds a group and leaves its parts in the modal's fields.
 * The order matters: later groups are drawn over earlier ones, and the motions come last because
 * they need the finished layer and panel. The clips also call the modal at fixed times, so its
 * progress depends on their timing. Groups are placed in a stage of 1600 by 1000, whose middle is
 * 800, 500.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Bay with the buoys of the regatta's levels, and a panel about the selected level on the quay.</summary>
internal sealed class EventLevelsScene(ContentBuild build, BundleDraft bundle, Artwork art)
{
    /// <summary>
    /// Centre of the panel's drawing on the stage. Panel and board take their positions from it, so
    /// they move with it.
    /// </summary>
    private const float PanelX = 710, PanelY = 803;
    /// <summary>
    /// Centre of the board when it is shown, 560 to the right of the middle.
    /// </summary>
    private const float BoardX = 1360;

    /// <summary>Distance by which the hidden board is moved off the screen.</summary>
    private const float Away = 500;

    /// <summary>
    /// Given to the slots and also used for the point that holds them in AddPlay, so both always
    /// work with the same scale.
    /// </summary>
    private const float BoostScale = 0.75f;

    /// <summary>
    /// Each name is used for a state and for the trigger that leads to it.
    /// </summary>
    private const string Comes = "ModalIn", Goes = "ModalOut", Leaves = "Outro";

    /// <summary>
    /// One instance serves the whole scene: AddPlay adds its three slots to the panel, and Add then
    /// adds the purchase part to the screen.
    /// </summary>
    private readonly BoostSlots m_Boosts = new(bundle, build.Kit, build.Art(LevelsContent.Signs), BoostScale);

    public void Add()
    {
        var path = ScenePaths.kNIPEventLevelSelectModal_NIP1;
        var screen = Pane.Screen(path.name!, build.Kit);
        screen.Object.AddComponent<TouchArea>();
        var modal = screen.Object.AddComponent<EventLevelSelectModal>();
        var all = screen.Layer("All");
        // The clips for entering and leaving fade this layer, and the group applies that to
        // everything in it.
        all.Object.AddComponent<CanvasGroup>();
        all.With(art).Layer("Bay").Fill("regatta-backdrop");
        AddRow(all, modal);
        var stage = all.Middle("Quay", 1600, 1000);
        AddHost(stage, modal);
        AddBoard(stage, modal);
        // Returned because the motions scale the panel separately from the rest.
        var panel = AddPanel(stage, modal);
        AddHead(all, modal);
        // Added to the screen and not to the common layer, so the fades of that layer leave it
        // alone.
        m_Boosts.AddPurchase(screen);
        // Comes after everything else, so that it lies on top and can catch touches while it is
        // active.
        modal.m_BlockRaycastOnPlay = screen.Layer("Blocker").Object;
        modal.m_BlockRaycastOnPlay.AddComponent<TouchArea>();
        AddMotions(screen, all, panel, modal);
        bundle.AddScene(path.name!, screen.Object);
    }

    private void AddRow(Pane all, EventLevelSelectModal modal)
    {
        // The side is the space left and right of a centred level: (1600 − 280) / 2 = 660.
        const float height = 460, side = (1600 - EventLevelNodes.Pitch) / 2;
        var row = all.Part("Levels", new Rect(0, 150, 1600, height));
        // Hung on the middle of the screen. The centre of the row is at 150 + 230 = 380, which is
        // 120 above the middle at 500.
        row.Hang(new Vector2(0.5f), new Vector2(0, 150 + height / 2 - 500));
        // The view is 400 wider than the stage at both sides, so that levels do not end abruptly
        // on wide screens.
        var (content, view) = row.MakeView<EventLevelScroll>("Row", new Rect(-400, 0, 2400, height), isRow: true);
        (view.m_Modal, modal.m_EventLevelSelectScrollRect) = (modal, view);
        // One step of the wheel moves the row by exactly one level.
        view.WheelStep = EventLevelNodes.Pitch * Pane.Unit;
        // The padding is 660 + 400 = 1060, because the view starts 400 left of the stage. The
        // centre of the first level is then at 1060 + 140 = 1200, the middle of the 2400 wide
        // view.
        var layout = content.Object.AddComponent<RowLayout>();
        // Padding that lets the first and last level reach the centre.
        layout.Padding = new Edges { Left = (side + 400) * Pane.Unit, Right = (side + 400) * Pane.Unit };
        // Lets the content grow with the number of levels, which sets how far the row can be
        // scrolled.
        content.Object.AddComponent<ContentFitter>().FitsWidth = true;
        modal.m_EventLevelSelectNodeContainer = content.Object;
        // The template is a child of the row and not of the content, so the layout does not
        // reserve space for it.
        modal.m_EventLevelSelectNodePrefab = new EventLevelNodes(bundle, art, build.Art("boards")).Make(row, height);
    }

    private void AddHead(Pane all, EventLevelSelectModal modal)
    {
        var head = all.Part("Head", new Rect(0, 0, 1600, 180));
        head.Hang(new Vector2(0.5f, 1), new Vector2(0, 90));
        // Coins that the player wins are counted there.
        head.FadeWhenCovered();
        head.With(art).Picture("regatta-sign", 800, 64);
        Pane.Localize(
            head.Label("Harbour Regatta", TextStyle.TitleOn(Tone.Teal, 46), new Rect(586, 24, 428, 80)), "regatta:title");
        var counters = all.Part("Counters", new Rect(0, 0, 520, 96));
        counters.Hang(new Vector2(0, 1), new Vector2(260, 48));
        counters.FadeWhenCovered();
        EventCounters.Add(
            counters, "Energy", 30, 200, "icon-event-energy", AwardableItemType.Energy, (int)EnergyType.NIPEvent);
        // Ends at 288 + 108 × 1.16 ≈ 413, which leaves room for the catalogue button around 450.
        EventCounters.Add(
            counters, "Rosettes", 288, 108, "icon-rosette", AwardableItemType.Currency, 11, "currency:11:use");
        var catalog = counters.RoundButton(Tone.Grape, "icon-catalog", 450, 48, 24);
        catalog.onTapped.Calls(modal, m => m.OnCatalogClicked);
        // Sits on the button itself, since there is no name beside it as there is in the town
        // overlay.
        catalog.SceneObject.AddComponent<MakeAvailableForFeature>().featureUnlockType = FeatureUnlockType.MapCatalog;

        var right = all.Part("Right", new Rect(0, 0, 420, 96));
        right.Hang(new Vector2(1, 1), new Vector2(-210, 48));
        right.FadeWhenCovered();
        EventCounters.Add(right, "Pennants", 24, 160, "icon-pennant", AwardableItemType.Currency, 9);
        var style = TextStyle.Count.In(Palette.Ink) with { Size = 21, Contour = Palette.Paper, ContourWidth = 5 };
        // Empty until the modal has something to say. The contour keeps it readable, as there is
        // no plate behind it.
        modal.m_PlaceOnBoard = right.Label("", style, new Rect(24, 74, 200, 60));
        right.RoundButton(Tone.Teal, "icon-info", 276, 48, 28).onTapped.Calls(modal, m => m.OnInfoClicked);
        right.RoundButton(Tone.Coral, "icon-close", 366, 48, 33).onTapped.Calls(modal, m => m.DismissModal);
    }

    private void AddHost(Pane stage, EventLevelSelectModal modal)
    {
        // Id and clothes of the host come from his own content, so they are not repeated here.
        var finn = build.Get<FinnContent>();
        var hosts = new VenueCharacterAnimConfig();
        hosts.m_Configs.Add(new() { id = 1, characterId = finn.Id, animationLabel = "ReadyToTravel", skinIdOverride = 0 });
        modal.m_CharacterAnimConfig = bundle.Add("RegattaHosts", hosts);
        modal.m_CharacterAnimRoot = stage.Point("Host", 122, 960, 1.1f).Object;
        finn.Dress(modal.m_CharacterAnimRoot);
        // Same place as the group for other levels below. Each level needs one of the two groups
        // at most.
        var clothes = stage.Part("Clothes", new Rect(200, 640, 78, 78));
        var skin = AddSkin(clothes);
        // All five bubbles end up in the same spot and would cover each other, so only one may be
        // visible. Three belong to the equipper, and two to the modal.
        skin.m_Effect = AddWords(clothes, "My suit: 10% more pennants, only in level 3!", "regatta:suit");
        skin.m_EffectWorn = AddWords(clothes, "My suit is on: 10% more pennants in level 3!", "regatta:suit:worn");
        skin.m_LockedHint = AddWords(clothes, "My sailor suit is a prize in level 2!", "regatta:suit:locked");
        // Kept apart from the clothes, so these hints can be shown while the container with the
        // equipper is hidden.
        var others = stage.Part("Clothes for other levels", new Rect(200, 640, 78, 78));
        modal.m_ClothesRewardHint = AddWords(others, "Win my suit: 10% more pennants in level 3!", "regatta:suit:prize");
        modal.m_IdleClothesHint = AddWords(others, "My suit only helps in level 3!", "regatta:suit:idle");
        modal.m_SkinEquippers = [skin];
        modal.m_SkinEquipperContainer = clothes.Object;
    }

    /// <summary>Adds a speech bubble above the clothes and their wearer.</summary>
    private static SceneObject AddWords(Pane clothes, string text, string id)
    {
        const float width = 290, height = 76;
        // The bubble ends 8 above the clothes. Its tip is at 200 − 186 + 108 = 122 on the stage,
        // exactly above the host, so the host and this offset have to be moved together.
        var words = clothes.Part(id, new Rect(-186, -height - 8, width, height));
        words.Fill("bubble");
        words.Picture("bubble-tip", 108, height);
        Pane.Localize(words.Label(text, TextStyle.Body, new Rect(10, 4, width - 20, 62)), id);
        return words.Object;
    }

    private void AddBoard(Pane stage, EventLevelSelectModal modal)
    {
        const float width = 344, height = 262;
        var place = stage.Middle("Board", 0, 0);
        // Starts hidden at 560 + 500 = 1060 right of the middle. The stage ends at 800, and half
        // the board's list is 172 wide, so nothing of the list shows there.
        place.Transform.AnchoredPosition = new Vector2(BoardX - 800 + Away, 0) * Pane.Unit;
        // The drawings hang 303 below the middle, level with the panel. The place around them only
        // needs to move sideways.
        var board = place.Point("Face", 0, PanelY - 500);
        board.With(art).Picture("regatta-short-board", 0, 0);
        var list = build.Get<BoardsContent>().Parts.AddPanel(board, new Rect(-width / 2 + 4, -114, width, height), isGlobal: false);
        board.With(art).Picture("regatta-board-sign", 0, -157);
        Pane.Localize(
            board.Label("Best in this level", TextStyle.On(Tone.Teal, 28), new Rect(-130, -184, 260, 52)),
            "EventLevelSelectModal:Best");
        (modal.m_EventLeaderboard, modal.m_EventLeaderboardPlace) = (list.Behaviour, place.Object);
        // Where the board belongs when it is visible: the position above without the extra
        // distance, in the same unit.
        modal.m_EventLeaderboardOffset = new Vector2(BoardX - 800, 0) * Pane.Unit;
    }

    private Pane AddPanel(Pane stage, EventLevelSelectModal modal)
    {
        // The panel starts at 330, 658. Subtracting these from the centre gives the drawing's
        // position inside the panel, 380 and 145.
        const float left = PanelX - 380, top = PanelY - 145;
        var panel = stage.Part("Level", new Rect(left, top, 760, 330));
        panel.With(art).Picture("regatta-level-panel", PanelX - left, PanelY - top);
        panel.With(art).Picture("regatta-level-sign", 120, -12);
        modal.m_LevelNumber = [panel.Label("Level 3", TextStyle.On(Tone.Teal, 34), new Rect(16, -42, 208, 60))];

        // Open and locked are two layers over the same area, and the modal gets both roots to show
        // one of them. The sign with the number lies outside them and stays in both cases.
        var open = panel.Layer("Open");
        modal.m_ScoreToBeatName = open.Label("Next rosette", TextStyle.Caption.Right, new Rect(12, 26, 210, 36));
        modal.m_ScoreToBeatPPImage = open.LatePicture(new Rect(228, 28, 32, 32));
        modal.m_PPTargetText = open.Label("742", TextStyle.Number.Left, new Rect(266, 26, 100, 36));
        AddPrizes(open.Tray(new Rect(12, 62, 396, 212)), modal);
        AddPlay(open, modal);
        var locked = panel.Layer("Locked");
        locked.Picture("icon-lock", 380, 116, 1.6f);
        modal.m_LockedText = locked.Label(
            "Win a rosette in the level before this one.", TextStyle.Headline, new Rect(60, 150, 640, 110));
        (modal.m_UnlockedModal, modal.m_LockedModal) = (open.Object, locked.Object);
        return panel;
    }

    /// <summary>Adds the first-time reward of each rosette.</summary>
    private void AddPrizes(Pane tray, EventLevelSelectModal modal)
    {
        const int count = 3;
        // The view shares the tray with the prizes. Its arrays must have their length before the
        // loop fills them by index.
        var view = modal.m_StarsView = tray.Object.AddComponent<EventLevelStarsView>();
        (view.m_EmptyStars, view.m_FilledStars) = (new SceneObject?[count], new SceneObject?[count]);
        (modal.m_StarRewards, modal.m_StarTargets) = (new SceneObject?[count], new Label?[count]);
        modal.m_StarTargetPPImages = new AsyncImageLAF[count];
        // Entries of the same index belong to the same rosette in all five arrays, so they have to
        // be filled together.
        for (var i = 0; i < count; i++)
        {
            // Centres of three columns of 132, which fill the tray of 396: 66, 198 and 330.
            var x = 66 + i * 132;
            view.m_EmptyStars[i] = tray.With(art).Picture("regatta-rosette-empty", x, 50, 0.8f).SceneObject;
            view.m_FilledStars[i] = tray.With(art).Picture("regatta-rosette", x, 50, 0.8f).SceneObject;
            modal.m_StarTargetPPImages[i] = tray.LatePicture(new Rect(x - 52, 92, 34, 34));
            modal.m_StarTargets[i] = tray.Label("470", TextStyle.Number.Left, new Rect(x - 15, 90, 80, 38));
            var prize = tray.Part($"Prize {i + 1}", new Rect(x - 36, 130, 72, 72));
            prize.Fill("tile");
            prize.LatePicture(new Rect(9, 6, 54, 54));
            prize.Pill("100", 84, 52);
            prize.PrizeInfo();
            modal.m_StarRewards[i] = prize.Object;
        }
    }

    private void AddPlay(Pane open, EventLevelSelectModal modal)
    {
        // The column ends at 746 of the panel's 760. The 94 kept for the store button make the
        // play button 318 − 94 = 224 wide.
        const float x = 428, width = 318, store = 94;
        modal.m_Place = open.Label("Nell’s Diner, open for 1:40", TextStyle.Caption.Centred, new Rect(x, 52, width, 32));
        // The scale also applies to the distance between slots: 138 becomes 103.5, so they are
        // centred at 483.5, 587 and 690.5.
        var boosts = open.Point("Boosts", x + width / 2, 136, BoostScale);
        for (var i = 0; i < 3; i++)
            m_Boosts.Add(boosts.Point($"Boost {i + 1}", (i - 1) * 138, 0), i);
        modal.m_BoostsContainer = boosts.Transform;

        var (play, price) = open.BuyButton(
            Tone.Green, "Play", "5", new Rect(x, 196, width - store, 80), "icon-event-energy");
        Pane.Localize(play, "LevelIntro:Play");
        play.onTapped.Calls(modal, m => m.OnPlayButtonClicked);
        StoreButton.Add(open, x + width - 36, 222).onTapped.Calls(modal, m => m.OnStoreButtonClicked);
        modal.m_PlayButtonEnergyText = price;
        // Finds the icon through the label's parent, as BuyButton returns only button and label.
        // This relies on a child named Icon that has an image, possibly an inactive one; without
        // it the next line would fail.
        var energy = price.SceneObject.Parent!.FindChild("Icon")!.FindBelow<Image>(withInactive: true)!;
        // Takes over the existing image, so the modal can load another energy icon into it. Sizing
        // to the native size is off, so a new icon keeps the place of the old one.
        modal.m_PlayButtonEnergyImage = energy.SceneObject.AddComponent<AsyncImageLAF>();
        (modal.m_PlayButtonEnergyImage.m_NewImageSlot, modal.m_PlayButtonEnergyImage.m_SizeImagesToNativeOnLoad) = (energy, false);
    }

    private static NIPBonusSkinEquipper AddSkin(Pane holder)
    {
        var place = holder.Part("Clothes 1", new Rect(0, 0, 78, 78));
        var skin = place.Object.AddComponent<NIPBonusSkinEquipper>();
        // Two backgrounds of the same size for the two states. They are made first, so that the
        // icon and marks are drawn over them.
        var (worn, other) = (place.Layer("Worn"), place.Layer("Not worn"));
        worn.Fill("tile-selected");
        other.Fill("tile");
        (skin.m_BackgroundEquipped, skin.m_BackgroundNotEquipped) = (worn.Object, other.Object);
        skin.m_CharacterSkinIcon = place.LatePicture(new Rect(7, 5, 64, 64));
        // Padlock, plus and tick share the upper right corner, each for a different state, so only
        // one is meant to be seen at a time.
        skin.m_LockedIcon = place.Picture("icon-lock", 66, 14, 0.7f).SceneObject;
        skin.m_ReadyToEquipIcon = place.Picture("icon-plus", 66, 14, 0.7f).SceneObject;
        skin.m_EquippedIcon = place.Picture("tick", 66, 14, 0.9f).SceneObject;
        place.AsButton().onTapped.Calls(skin, s => s.OnTapped);
        Pane.Localize(
            place.Label("Suit", TextStyle.On(Tone.Teal, 21) with { Contour = Palette.Ink }, new Rect(-12, 78, 102, 28)),
            "regatta:suit:name");
        return skin;
    }

    /// <summary>The panel appears after the bay, followed by the board beside it.</summary>
    private void AddMotions(Pane screen, Pane all, Pane panel, EventLevelSelectModal modal)
    {
        // The animator sits on the screen, the same object from which the clips are drafted. No
        // clip moves the board, which the modal places by its offset.
        modal.m_Animator = screen.Object.AddComponent<Animator>();
        // In Intro the bay is visible at 200, and the panel stays at zero until 300, overshoots to
        // 1.04 at 460 and rests at 560. The calls at 300 and 600 mark its start and end, so a
        // shifted key needs its call shifted too. The same holds for the calls at 280 and 200 in
        // the later clips, which follow the last keys at 260 and 180. Hiding the panel makes no
        // call, and Intro has no trigger.
        modal.m_Animator.Data = bundle.Add("event_level_select", new AnimatorData()
            .AddState("Intro", new ClipDraft(screen.Object).Fade(all.Object, (0, 0), (200, 1))
                .Scale(panel.Object, (0, 0), (300, 0), (460, 1.04f), (560, 1))
                .Call(0, modal, m => m.OnIntroAnim).Call(300, modal, m => m.OnLevelSelectAnimIntro)
                .Call(600, modal, m => m.OnModalInComplete).Finish())
            .AddState(Comes, new ClipDraft(screen.Object).Scale(panel.Object, (0, 0.7f), (160, 1.04f), (260, 1))
                .Call(280, modal, m => m.OnModalInComplete).Finish())
            .AddState(Goes, new ClipDraft(screen.Object).Scale(panel.Object, (0, 1), (120, 0)).Finish())
            .AddState(Leaves, new ClipDraft(screen.Object).Fade(all.Object, (0, 1), (180, 0))
                .Call(200, modal, m => m.OnOutroComplete).Finish())
            .OnTrigger(Comes, Comes).OnTrigger(Goes, Goes).OnTrigger(Leaves, Leaves));
    }
}
