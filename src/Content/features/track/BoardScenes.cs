/*
 * Builds the two scenes of the tasting board as trees of objects, and connects the game's
 * components in them to their parts and taps. Add makes the board, then the window for leftover
 * rewards, and both go into the bundle passed in. Each begins with a screen and its component,
 * gets its frame from AddModal and AddStage, and is then filled part by part, where the order of
 * adding decides what lies on top. Row, bar and numbers are placed from the same constants and
 * must move together. The plate and the notch are inactive templates that the board receives.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Board in Otis's kitchen, and the window that pays out unclaimed rewards after its end.</summary>
internal sealed class BoardScenes(ContentBuild build, BundleDraft bundle, Artwork art)
{
    /// <summary>
    /// RowX is the middle of the whole row, and Pitch the distance from the middle of one plate to
    /// the next.
    /// </summary>
    private const float RowX = 716, RowY = 424, Pitch = 169;

    /// <summary>A knob is below each plate: the bar begins a plate's distance before the first.</summary>
    private static readonly Rect s_Bar = new(RowX - 3 * Pitch, RowY + 117, 5 * Pitch, 46);

    public void Add()
    {
        AddBoard();
        AddRest();
    }

    /// <summary>
    /// Ties a modal to the scene it fills, and has it show itself and be removed once hidden. A
    /// speech bubble must not go through here, because it lives inside the scene of another modal.
    /// </summary>
    private static void CloseWithItsScene(AnimatedModal modal, AssetPath path)
    {
        modal.m_ModalScenePath = new() { m_SceneName = path.name, m_BundleName = path.bundle };
        (modal.m_RemoveOnceHidden, modal.m_AutoShow) = (true, true);
    }

    /// <summary>
    /// Stands a looping figure on the point given for its feet, without rays, so that it catches no
    /// taps. A negative scale mirrors it: -1.16 becomes (-1.16, 1.16, 1). Without MathF.Abs it
    /// would also be upside down.
    /// </summary>
    private static SkeletonGraphic AddFigure(Pane feet, SkeletonData data, string movement, float scale)
    {
        var figure = feet.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) = (data, movement, true, false);
        feet.Transform.LocalScale = new Vector3(scale, MathF.Abs(scale), 1);
        return figure;
    }

    private static void AddCloseButton(Pane pane, float x, float y, BriskoDelightScreen board) =>
        pane.RoundButton(Tone.Coral, "icon-close", x, y, 33).onTapped.Calls(board, b => b.OnCloseButtonPressed);

    private void AddBoard()
    {
        var path = ScenePaths.kBriskoDelightScreen;
        var screen = Pane.Screen(path.name!, build.Kit);
        var board = screen.Object.AddComponent<BriskoDelightScreen>();
        var modal = AddModal(screen, path);
        board.m_BriskoDelightScreenAnimatedModal = modal.Behaviour;
        var stage = AddStage(modal);
        board.m_BriskoDelightRewardProgressSubtitle = stage.Label(
            "…", TextStyle.Headline.In(Palette.Paper), new Rect(400, 224, 800, 50));
        AddCloseButton(stage, 1454, 106, board);
        AddProgress(stage, board);
        AddRow(stage, board);
        AddLast(stage, board);
        AddPeople(stage, board);
        // Added last, so it lies over the whole board, the close button included, and would take
        // the taps meant for the parts below. That is why it starts inactive and the board gets
        // hold of its object.
        var cover = modal.Layer("Close anywhere");
        cover.AsButton().onTapped.Calls(board, b => b.OnCloseButtonPressed);
        (board.m_CloseAnywhere, cover.Object.IsActive) = (cover.Object, false);
        bundle.AddScene(path.name!, screen.Object);
    }

    /// <summary>Adds the board with its title, behind everything else.</summary>
    private Pane AddStage(Pane modal)
    {
        var stage = modal.Middle("Stage", modal.Size.X, modal.Size.Y);
        stage.With(art).Picture("tasting-board", 800, 430);
        // The counters of rewards appear in its place.
        var sign = stage.Layer("Sign");
        sign.FadeWhenCovered();
        sign.With(art).Picture("tasting-sign", 816, 80);
        Pane.Localize(
            sign.Label("Otis's tasting board", TextStyle.TitleOn(Tone.Honey, 44), new Rect(570, 44, 480, 72)),
            "BriskoDelight:Title");
        return stage;
    }

    /// <summary>
    /// Splits a window into an outer layer with the modal, animator and touch area, and an inner
    /// panel for the content. The returned pane pairs the two: what callers add lands in the panel,
    /// while Behaviour gives them the modal. The panel takes its name from ModalMotions, like the
    /// clips, so keep these together.
    /// </summary>
    private Pane<AnimatedModal> AddModal(Pane screen, AssetPath path)
    {
        var all = screen.Layer("Modal");
        var panel = all.Layer(ModalMotions.Panel);
        var modal = all.Object.AddComponent<AnimatedModal>();
        all.Object.AddComponent<CanvasGroup>();
        all.Object.AddComponent<TouchArea>();
        modal.m_Animator = all.Object.AddComponent<Animator>();
        modal.m_Animator.Data = ModalMotions.Data;
        (modal.m_ShowAnimName, modal.m_HideAnimName) = (ModalMotions.Showing, ModalMotions.Hiding);
        CloseWithItsScene(modal, path);
        panel.With(art).Layer("Kitchen").Fill("tasting-backdrop");
        return new Pane<AnimatedModal>(panel, modal);
    }

    /// <summary>A growing mask reveals the filling.</summary>
    private void AddProgress(Pane stage, BriskoDelightScreen board)
    {
        // Not created here: the board already holds this object, and only its fields are filled.
        var progress = board.m_BriskoDelightProgressBar;
        const float edge = 6;
        var (width, height) = (s_Bar.Width, s_Bar.Height);
        // Runs from 716 - 3 * 169 = 209 to 1054, which is the middle of the fifth plate. The
        // length therefore fits five steps, and another count needs another bar.
        var bar = stage.Part("Bar", s_Bar);
        bar.Fill("trough");
        // An edge of 6 on all sides turns 845 by 46 into 833 by 34. The filling has the same full
        // size, and both have their pivot at the upper left, so a narrower mask cuts the filling
        // off at its right end.
        var mask = bar.Part("Mask", new Rect(edge, edge, width - 2 * edge, height - 2 * edge));
        mask.Object.AddComponent<ClipRectangle>();
        mask.Transform.Pivot = new Vector2(0, 1);
        // Rects count downwards but anchored positions upwards, hence the minus. Pane.Unit
        // converts layout units to canvas units.
        mask.Transform.AnchoredPosition = new Vector2(edge, -edge) * Pane.Unit;
        var fill = mask.Part("Filling", new Rect(0, 0, width - 2 * edge, height - 2 * edge));
        fill.Transform.Pivot = new Vector2(0, 1);
        fill.Transform.AnchoredPosition = Vector2.Zero;
        fill.Fill("filling-green");
        (progress.m_Root, progress.m_Bar, progress.m_BarMask, progress.m_Fill) =
            (bar.Object, bar.Transform, mask.Transform, fill.Transform);
        Pane.Localize(
            stage.Label("Shifts won", TextStyle.Body.In(Palette.Mint) with { Size = 22 }, new Rect(186, s_Bar.Y - 66, 114, 62)),
            "BriskoDelight:Wins");
        // The shifts to win for each plate. Reading them here keeps them equal to what the server asks for.
        board.m_WinsPerReward =
            [.. build.Tables.Tables["server"]!["milestoneTrack"]!["steps"]!.AsArray().Select(static step => (int)step!["wins"]!)];
        // Centres a number of width 54 below each plate: i = 0 begins at 716 - 338 - 27 = 351 with
        // its middle at 378, and i = 4 has its middle at 1054. The 2 is the index of the middle
        // plate among five.
        foreach (var (i, wins) in board.m_WinsPerReward.Index())
            stage.Label(
                $"{wins}", TextStyle.Number with { Size = 30 },
                new Rect(RowX + (i - 2) * Pitch - 27, RowY + 116, 54, height));
    }

    private void AddRow(Pane stage, BriskoDelightScreen board)
    {
        const float width = 1000, height = 400;
        var (content, scroll) = stage.MakeView<ScrollView>(
            "Plates", new Rect(RowX - width / 2, RowY - 130, width, height), isRow: true);
        // The view begins at 716 - 500 = 216, so its middle is RowX. Content centred there spreads
        // to both sides as plates are added, which keeps the third of five above its number.
        content.Transform.Pivot = new Vector2(0.5f);
        content.Transform.AnchorMin = content.Transform.AnchorMax = new Vector2(0.5f);
        content.Transform.AnchoredPosition = Vector2.Zero;
        (board.m_BriskoDelightRewardNodeScrollArea, board.m_BriskoDelightRewardBarRoot) = (scroll, content.Transform);
        board.m_BriskoDelightRewardNodePrefab = AddPlate(content);

        var notch = stage.Point("Notch", 0, 0);
        var mark = notch.Object.AddComponent<BarNotch>();
        // 23 is half the bar's height of 46. Both pictures share this spot, and the won one is
        // added later, so it covers the open one.
        var place = notch.With(art).Point("Place", 0, 23);
        mark.m_Empty = place.Picture("tasting-notch-open", 0, 0);
        mark.m_Fill = place.Picture("tasting-notch-won", 0, 0);
        (board.m_BarNotchPrefab, notch.Object.IsActive) = (notch.Object, false);
    }

    /// <summary>Reward with its button, a template for all others.</summary>
    private SceneObject AddPlate(Pane row)
    {
        // The game adds a gap of 17 units.
        const float width = Pitch - 17 / Pane.Unit, height = 390, middle = width / 2;
        // Plate and gap together make exactly one Pitch, or the plates would drift away from their
        // numbers. The gap is in canvas units, so it is divided by Pane.Unit before it is taken
        // from 169.
        var plate = row.Middle("Plate", width, height);
        var node = plate.Object.AddComponent<BriskoDelightRewardNode>();
        node.m_NodeSize = plate.Transform;
        AddReward(plate, node, new Vector2(middle, 130), "tasting-plate-next", "tasting-plate-ready", 110);
        // Larger than the others, since only one plate has it.
        var play = plate.GreenButton("Play", new Rect(middle - 100, 306, 200, 80));
        Pane.Localize(play, "BriskoDelight:Play");
        play.onTapped.Calls(node, n => n.ClickOnPlayButton);
        // Shares the foot of the plate with the play button, the word for a tasted plate and the
        // picture for later. They stand for different states of one node, which gets each of them
        // in a field.
        var claim = plate.GreenButton("Collect", new Rect(middle - 80, 308, 160, 68));
        Pane.Localize(claim, "BriskoDelight:Collect");
        claim.onTapped.Calls(node, n => n.OnClaimRewardClicked);
        // Wide enough for two plates.
        var claimAll = plate.GreenButton("Collect all", new Rect(middle - 150, 306, 300, 76));
        Pane.Localize(claimAll, "BriskoDelight:CollectAll");
        claimAll.onTapped.Calls(node, n => n.OnClaimRewardClicked);
        (node.m_ClaimAllButton, claimAll.SceneObject.IsActive) = (claimAll.SceneObject, false);
        var done = plate.Part("Tasted", new Rect(0, 310, width, 46));
        Pane.Localize(done.Label("Tasted!", TextStyle.Body.In(Palette.Mint)), "BriskoDelight:Tasted");
        node.m_Later = plate.With(art).Picture("tasting-later", middle, 342, 0.86f).SceneObject;
        (node.m_PlayButton, node.m_ClaimButton, node.m_CompletedButton) =
            (play.SceneObject, claim.SceneObject, done.Object);
        // The template lies in the row itself, so if it were active it would show up there as a
        // plate of its own.
        plate.Object.IsActive = false;
        return plate.Object;
    }

    /// <summary>
    /// Adds the reward for a plate or for the dome, around a middle given in the coordinates of the
    /// pane, and stores its parts in the node. With a size of 110 the icon measures 90.2, and the
    /// tick lies 55 to the right of the middle and 55 above it.
    /// </summary>
    private void AddReward(
        Pane pane, BriskoDelightRewardNode node, Vector2 middle, string usual, string ready, float size)
    {
        if (usual.Length > 0)
        {
            node.m_BG = pane.With(art).Picture(usual, middle.X, middle.Y);
            node.m_ReadyToCollectedBG = pane.With(art).Picture(ready, middle.X, middle.Y);
            // Lies exactly over the usual background, which would be hidden if this one started
            // enabled.
            node.m_ReadyToCollectedBG.IsEnabled = false;
        }
        var place = pane.Part("Reward", new Rect(middle.X - size / 2, middle.Y - size / 2, size, size));
        var display = node.m_RewardDisplay = place.Object.AddComponent<RewardDisplay>();
        display.m_AssetInfoTag = "large";
        var icon = place.Middle("Icon", size * 0.82f, size * 0.82f);
        display.m_ItemIcon = icon.Object.AddComponent<Image>();
        (display.m_ItemIcon.KeepsAspect, display.m_ItemIcon.TakesRays) = (true, false);
        display.m_QuantityLabel = place.Pill("1", size + 12, size - 24);
        display.m_QuantityPlate = display.m_QuantityLabel.SceneObject.Parent;
        place.AddItemMarks(display);
        var shake = place.Object.AddComponent<ShakeGameObject>();
        // Nothing shakes until it is asked to, and then only the icon turns while the quantity
        // beside it stays still.
        shake.m_ShakeOnAwake = false;
        shake.m_RotationShake = new() { m_DisplayObject = icon.Transform, m_Strength = 12, m_Duration = 1.2f };
        var tick = pane.Picture("tick", middle.X + size / 2, middle.Y - size / 2, 1.2f).SceneObject;
        (tick.IsActive, node.m_CollectCheckmark) = (false, tick);
    }

    /// <summary>Final reward under a glass dome.</summary>
    private void AddLast(Pane stage, BriskoDelightScreen board)
    {
        var place = stage.Part("Last", new Rect(1164, 330, 220, 360));
        var node = board.m_BriskoDelightMetaReward = place.Object.AddComponent<BriskoDelightRewardNode>();
        (node.m_IsMetaReward, node.m_NodeSize) = (true, place.Transform);
        place.Light(new Rect(-30, 0, 280, 280));
        // The order makes the depth: back of the dome, reward, then glass and stand in front of
        // it. Moving AddReward below would put the reward outside the glass.
        place.With(art).Picture("tasting-dome-back", 110, 210);
        AddReward(place, node, new Vector2(110, 126), "", "", 140);
        place.With(art).Picture("tasting-dome", 110, 210);
        place.With(art).Picture("tasting-stand", 110, 210);
        var tip = place.Part("For all", new Rect(-10, 304, 240, 44));
        Pane.Localize(tip.Label("For all five", TextStyle.Body.In(Palette.Butter)), "BriskoDelight:ForAll");
        board.m_BriskoDelightMetaRewardToolTip = tip.Object;
        var claim = place.GreenButton("Collect all", new Rect(14, 290, 192, 66));
        Pane.Localize(claim, "BriskoDelight:Collect");
        claim.onTapped.Calls(node, n => n.OnClaimRewardClicked);
        node.m_ClaimButton = claim.SceneObject;
    }

    private void AddPeople(Pane stage, BriskoDelightScreen board)
    {
        AddOtis(stage.Point("Otis", 1490, 968), "Idle", -1.16f);
        // Nell's own point repeats the start at -260, left of the stage and 390 from her place.
        // Change both together, or she no longer stands where her walk begins.
        var walk = board.m_PimsyWalkInSequence;
        (walk.m_StartPos, walk.m_EndPos) =
            (stage.Point("Far away", -260, 968).Transform, stage.Point("Her place", 130, 968).Transform);
        walk.m_Pimsy = AddFigure(stage.Point("Nell", -260, 968), build.Get<NellContent>().Skeleton, NellContent.Idle, 1.2f);
        walk.m_Pimsy.SceneObject.AddComponent<ManualAvatarEquipsComponent>();
        (walk.m_SpeechBubble, walk.m_LocalizedText) = AddBubble(stage, 252, 866);
    }

    private void AddOtis(Pane feet, string movement, float scale) => build.Get<GalaCookContent>().Dress(
        AddFigure(feet, build.Get<CookContent>().Skeleton, movement, scale).SceneObject);

    /// <summary>
    /// Makes a small modal inside the window's own. With an alpha of 0 and m_AutoShow off, it stays
    /// unseen until something shows it. The panel reaches from -110 to 110, which centres it on y.
    /// The label is returned too, because one caller hands it to the walk and the other gives it a
    /// fixed key.
    /// </summary>
    private (AnimatedModal Bubble, Label Text) AddBubble(Pane stage, float x, float y)
    {
        var all = stage.Point("Bubble", x, y);
        var panel = all.Part(ModalMotions.Panel, new Rect(0, -110, 640, 220));
        panel.With(art).Picture("tasting-bubble", 0, 110);
        var text = panel.Label("…", TextStyle.Body with { Size = 28 }, new Rect(76, 66, 500, 112));
        var bubble = all.Object.AddComponent<AnimatedModal>();
        all.Object.AddComponent<CanvasGroup>().Alpha = 0;
        bubble.m_Animator = all.Object.AddComponent<Animator>();
        bubble.m_Animator.Data = ModalMotions.Data;
        (bubble.m_AutoShow, bubble.m_ShowAnimName, bubble.m_HideAnimName) =
            (false, ModalMotions.Showing, ModalMotions.Hiding);
        return (bubble, text);
    }

    /// <summary>
    /// Reuses the frame, Otis and the bubble, but has no row, bar or close button. The back key
    /// shares the handler of the button, so leaving this way also goes through collecting.
    /// </summary>
    private void AddRest()
    {
        var path = ScenePaths.kBriskoDelightCollectAllRewardScreen;
        var screen = Pane.Screen(path.name!, build.Kit);
        var rest = screen.Object.AddComponent<BriskoDelightCollectAllRewardScreen>();
        var modal = AddModal(screen, path);
        rest.m_BriskoDelightScreenAnimatedModal = modal.Behaviour;
        var stage = AddStage(modal);
        stage.Light(new Rect(560, 250, 480, 340));
        stage.With(art).Picture("tasting-dome-back", 800, 520, 1.3f);
        stage.With(art).Picture("tasting-dome", 800, 520, 1.3f);
        stage.With(art).Picture("tasting-stand", 800, 520, 1.3f);
        AddOtis(stage.Point("Otis", 130, 968), "Ready", 1.2f);
        (rest.m_CollectRewardSpeechBubble, var text) = AddBubble(stage, 252, 866);
        Pane.Localize(text, "BriskoDelight:CollectAllText");
        var button = stage.GreenButton("Collect all", new Rect(930, 830, 380, 84));
        Pane.Localize(button, "BriskoDelight:CollectAll");
        button.onTapped.Calls(rest, r => r.OnCollectAllRewardButtonPressed);
        screen.BackKey().Calls(rest, r => r.OnCollectAllRewardButtonPressed);
        bundle.AddScene(path.name!, screen.Object);
    }
}
