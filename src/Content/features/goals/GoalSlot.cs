/*
 * Builds the template of the slot with the daily goals and adds it to the bundle of the progress
 * modal. Make lays out a card with three layers, for goals in progress, goals to collect and a
 * finished day, and fills the fields of one DailyGoalsSlot view, which the buttons call. The bars,
 * the tag, the time and the info box lie outside the layers, so they do not depend on the state.
 * AddReel is static and takes its bundle, so other content can use the reel too.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Slot with the daily goals in the list of quests.</summary>
internal sealed class GoalSlot(ContentBuild build, Artwork art)
{
    /// <summary>
    /// Size of the whole slot with the space above, so the card itself is 274 high.
    /// </summary>
    private const float Width = 912, Height = 286;

    /// <summary>Space for the tag on its upper edge, which the edge of the list would hide.</summary>
    private const float Above = 12;

    /// <summary>
    /// Sets the number of bars as well as of the texts to collect. The bar of the last goal also
    /// carries the reward for all.
    /// </summary>
    private const int Goals = 3;
    /// <summary>
    /// Turns the frame counts of the clips below into time: 6 frames last a quarter of a second, 48
    /// last two seconds.
    /// </summary>
    private const float FramesPerSecond = 24;

    /// <summary>
    /// Takes the slot, the material of its reel and the clips of its flourishes.
    /// </summary>
    private readonly BundleDraft m_Bundle = build.Bundle(ScenePaths.kProgressModal.bundle!);

    public SceneObject Make()
    {
        var root = Pane.Template("DailyGoalsSlot", build.Kit, Width, Height);
        // Pivot and anchors all sit in the upper left corner, so the position of the slot is that
        // of its corner.
        root.Transform.Pivot = root.Transform.AnchorMin = root.Transform.AnchorMax = new Vector2(0, 1);
        root.Object.AddComponent<TutorialInteractible>();
        var view = root.Object.AddComponent<DailyGoalsSlot>();
        (view.m_RootTransform, view.m_CanvasGroup) = (root.Transform, root.Object.AddComponent<CanvasGroup>());
        var slot = root.Part("Card", new Rect(0, Above, Width, Height - Above));
        slot.With(art).Picture("slot-daily", 4, 14);

        var (progress, collect, wait) = (slot.Layer("In progress"), slot.Layer("Collect"), slot.Layer("Wait"));
        // The view gets the layers by position alone: progress, collect, wait. Changing the order
        // would show the wrong layer for a state.
        view.m_SlotStateRoots = [progress.Object, collect.Object, wait.Object];
        AddProgress(progress, view);
        AddCollect(collect, view);
        wait.With(art).Picture("goal-happiness", 80, 139, 1.1f);
        Pane.Localize(
            wait.Label("All done for today!", TextStyle.Headline.Left, new Rect(178, 36, 700, 100)),
            "DailyGoalsSlot:AllDone");

        // Added to the card and not to a layer, so the bars stay when the state changes.
        AddBars(slot, view);
        var tag = slot.With(build.Kit).Tag("tag-grape", 250, 14);
        Pane.Localize(tag.Write("Daily goal", TextStyle.On(Tone.Grape, 18)), "DailyGoalsSlot:Title");
        view.m_ResetsInTime = slot.Part("Time", new Rect(Width - 210, 2, 180, 32)).Pill("7h 20m", 160, 0);
        view.m_InfoPopup = slot.InfoBox(new Rect(290, 40, 560, 110));
        Pane.Localize(view.m_InfoPopup.m_text, "DailyGoalsSlot:Info");
        slot.RoundButton(Tone.Teal, "icon-info", Width - 50, 214, 24).onTapped.Calls(view, v => v.OnInfoButtonPressed);
        AddCheats(slot, view);
        slot.BubblePool(build.Get<KitContent>().Bubble);
        // Added last, when every field of the view has been filled.
        return m_Bundle.Add("DailyGoalsSlot", root.Object);
    }

    /// <summary>Text of a goal, which flips to that of the next one, with its picture beside it.</summary>
    /// <param name="place">Size 540 by 106.</param>
    /// <param name="name">Name of its material in the bundle.</param>
    public static (DailyGoalsSlotInfoReel Reel, ButtonAdv Swap) AddReel(BundleDraft bundle, Pane state, Rect place, string name)
    {
        // Covers the same place as the panel made below, so the effect drawn on it lines up with
        // the text. It takes no rays, so it cannot catch taps meant for the swap button.
        var target = state.Part("Spin", place).Object.AddComponent<RawImage>();
        target.Material = bundle.Add(name, new Material(name, Shader.Find("Vertical Blur")!.Value));
        target.TakesRays = false;

        var panel = state.Part("Reel", place);
        var reel = panel.Object.AddComponent<DailyGoalsSlotInfoReel>();
        (reel.m_Canvas, reel.m_ReelEffectTargetImage) = (panel.Object.AddComponent<Canvas>(), target);
        reel.m_Canvas.Mode = CanvasMode.World;
        reel.m_GoalDescText = panel.Label("Serve 20 coffees", TextStyle.Headline.Left, new Rect(18, -10, 370, 74));
        var count = panel.Part("Progress", new Rect(18, 66, 352, 36));
        // The position is measured from the middle of the reel: 18 + 352 / 2 - 540 / 2 = -76,
        // times the unit. It equals where the counter already is.
        reel.m_ProgressCountContainer = count.Transform;
        // The reward beside it is fixed, so the counter stays in place.
        reel.m_ProgressCountContainerCenteredXPos = (18 + count.Size.X / 2 - place.Width / 2) * Pane.Unit;
        reel.m_GoalProgressBar = count.ProgressBar(Tone.Green, new Rect(0, 0, 352, 36), 0.6f);
        reel.m_GoalProgressText = count.Label("12/20", TextStyle.On(Tone.Green, 24) with { Contour = Palette.Ink });
        reel.m_GoalReward = AddReward(panel, 430);
        const float x = 505, radius = 29;
        // A square around the centre (505, 35), from 476 to 534, which just fits the reel's width
        // of 540.
        var button = panel.Part("Other goal", new Rect(x - radius, 35 - radius, 2 * radius, 2 * radius));
        var swap = button.RoundButton(Tone.Cream, "icon-swap", radius, radius, radius);
        // Centred under the button: it runs from -13 to 71, whose middle is the radius of 29.
        button.AddName(
            swap, "Swap", TextStyle.Caption.Centred with { Size = 18 }, new Rect(radius - 42, 2 * radius + 4, 84, 26),
            "DailyGoalSwapModal:Swap");
        // The reel gets the part that holds both button and name. The button itself goes back to
        // the caller, which decides what a tap does.
        reel.m_GoalSwapButton = button.Transform;
        return (reel, swap);
    }

    /// <summary>
    /// Fills the layer for goals in progress: the reel, the picture of the goal and the button that
    /// leads to it.
    /// </summary>
    private void AddProgress(Pane state, DailyGoalsSlot view)
    {
        (view.m_InfoReel, var swap) = AddReel(m_Bundle, state, new Rect(160, 42, 540, 106), "daily_goal_reel");
        // Belongs to the layer and not to the panel of the reel, so it lies outside the reel's
        // canvas.
        view.m_InfoReel.m_GoalPicture = state.LatePicture(new Rect(16, 76, 126, 126));
        swap.onTapped.Calls(view, v => v.OnGoalSwapButtonPressed);

        var go = state.TealButton("Go", new Rect(712, 56, 176, 80));
        // The view needs the label and not the button, so it is looked up, even if inactive. The
        // button must have one.
        view.m_GoText = go.SceneObject.FindBelow<Label>(withInactive: true)!;
        go.onTapped.Calls(view, v => v.OnActionButtonPressed);
    }

    /// <summary>
    /// Fills the layer for reached goals: their texts, the reward, and either a button or a message
    /// at the right. The button calls the same method as the one in the progress layer, so the view
    /// has to tell the states apart.
    /// </summary>
    private void AddCollect(Pane state, DailyGoalsSlot view)
    {
        state.With(art).Picture("goal-star", 80, 139, 1.1f);
        var due = state.Part("Due", new Rect(178, 32, 372, 132));
        // One label for each goal, in the order of the bars, from Goal 1 to Goal 3.
        view.m_GoalDescTexts_CompleteCollect =
            [.. Enumerable.Range(1, Goals).Select(number => AddDue(due, $"Goal {number}"))];
        view.m_RewardContainer_CompleteCollect = AddReward(state, 590, 42);
        var collect = state.GreenButton("Collect", new Rect(650, 56, 238, 78));
        Pane.Localize(collect, "DailyGoalsSlot:Collect");
        collect.onTapped.Calls(view, v => v.OnActionButtonPressed);
        QuestSlots.AddBadge(state);
        view.m_ActionButton_CompleteCollect = collect.SceneObject;
        // Takes the place of the button, 640 to 890 against 650 to 888, so the two would overlap
        // if both were shown. The view gets both objects.
        var later = state.Label("Look into your letters soon.", TextStyle.Body, new Rect(640, 50, 250, 90));
        Pane.Localize(later, "DailyGoalsSlot:CheckForRewardsLater");
        view.m_CheckForRewardsLaterMsg = later.SceneObject;
    }

    /// <summary>Adds a reached goal beside a tick. The game divides the height among all that are shown.</summary>
    private static Label AddDue(Pane due, string name)
    {
        const float left = 38;
        var row = due.Layer(name);
        var tick = row.Picture("icon-check", 14, 0, 0.8f).Transform;
        // Tied to the middle of the left edge, so the tick stays centred whatever height the row
        // is given.
        tick.AnchorMin = tick.AnchorMax = new Vector2(0, 0.5f);
        // Stretched below over the whole row, except for the 38 at the left that the tick needs,
        // so it follows the row's height.
        var text = row.Label("Serve 20 coffees", TextStyle.Headline.Left with { Size = 26 });
        (text.Transform.AnchorMin, text.Transform.AnchorMax) = (Vector2.Zero, Vector2.One);
        (text.Transform.OffsetMin, text.Transform.OffsetMax) = (new Vector2(left * Pane.Unit, 0), Vector2.Zero);
        return text;
    }

    /// <summary>
    /// Takes the centre as x and the upper edge as y: 430 gives a place from 390 to 470.
    /// </summary>
    private static GoalReward AddReward(Pane pane, float x, float y = 0)
    {
        var place = pane.Part("Reward", new Rect(x - 40, y, 80, 106));
        var reward = place.Object.AddComponent<GoalReward>();
        reward.m_Icon = place.LatePicture(new Rect(12, 4, 56, 60));
        reward.m_Amount = place.Label("150", TextStyle.Number, new Rect(0, 62, 80, 36));
        return reward;
    }

    /// <summary>A bar for each goal, and the piggy bank as the reward for all at the end.</summary>
    private void AddBars(Pane slot, DailyGoalsSlot view)
    {
        // The bars start at 182, 332 and 482 with gaps of 10, and the last ends at 622.
        const float left = 182, pitch = 150, width = 140, height = 30, y = 198;
        view.m_MiniProgressBars = new DailyGoalsSlotMiniProgress[Goals];
        for (var i = 0; i < Goals; i++)
        {
            var part = slot.Part($"Goal {i + 1}", new Rect(left + i * pitch, y, width, height));
            var bar = view.m_MiniProgressBars[i] = part.Object.AddComponent<DailyGoalsSlotMiniProgress>();
            // Goals count from 1, while the array counts from 0.
            bar.m_GoalNumber = i + 1;
            bar.m_ProgressBarSlider = part.ProgressBar(Tone.Green, new Rect(0, 0, width, height), 0);
            bar.m_ProgressBarSliderRoot = bar.m_ProgressBarSlider.SceneObject;
            // For the last bar the end point moves 64 on, to the bank, so that its flourishes play
            // there.
            var toReward = i < Goals - 1 ? 0 : 64;
            var end = part.Point("End", width + toReward, height / 2);
            bar.m_RewardCollectibleFlourish = AddFlourish(end, "Waiting", DrawWaiting());
            bar.m_GoalRewardCollectedFlourish = AddFlourish(end, "Collected", DrawCollected());
            // Takes the shift back, so every dot sits at the end of its bar: for the last one 204
            // - 64 = 140.
            var dot = end.Point("Dot", -toReward, 0);
            dot.With(art).Picture("goal-tick", 0, 0);
            bar.m_GoalDot = dot.Object;
            // Only the last goal goes on to get the bank.
            if (i < Goals - 1)
                continue;
            // Centred on the end point across, and 4 above it in height.
            var bank = end.Part("For all", new Rect(-50, -54, 100, 100));
            bar.m_MetaRewardIcon = bank.LatePicture(new Rect(0, 0, 100, 100));
            bank.AsButton().onTapped.Calls(bar, b => b.OnMetaRewardIconButtonPressed);
            Pane.Localize(
                bank.Label("for all three", TextStyle.Small, new Rect(108, 20, 80, 60)), "DailyGoalsSlot:ForAll");
        }
    }

    /// <summary>
    /// Adds two tap areas with a text each. The local function returns both, so that each pair
    /// reaches the view in one step.
    /// </summary>
    private static void AddCheats(Pane slot, DailyGoalsSlot view)
    {
        (view.m_CheatAdvanceButton, view.m_CheatAdvanceText) = Add("Advance", 8);
        (view.m_CheatResetButton, view.m_CheatResetText) = Add("Reset", 78);
        view.m_CheatAdvanceButton.onTapped.Calls(view, v => v.OnCheatAdvanceButtonPressed);
        view.m_CheatResetButton.onTapped.Calls(view, v => v.OnCheatResetButtonPressed);

        (ButtonAdv, Label) Add(string name, float x)
        {
            var button = slot.Part(name, new Rect(x, 20, 60, 60)).AsButton();
            return (button, slot.Label("", TextStyle.Small, new Rect(180, 18, 400, 28)));
        }
    }

    /// <summary>
    /// The clips join up: the intro grows the ray from nothing while it turns to 60 degrees, where
    /// both loop and outro begin. The loop turns on by 45 degrees and starts again, so it is smooth
    /// only if the picture looks the same after an eighth of a turn.
    /// </summary>
    private FrameClips DrawWaiting() => new FrameClips(art, FramesPerSecond)
        .Add("intro", 6, static frame => frame.Show("goal-ray", scale: new Vector2(frame.Share), angle: 60 * frame.Share))
        .Add("main_loop", 48, static frame => frame.Show("goal-ray", angle: 60 + 45 * frame.Share))
        .Add("outro", 6, static frame => frame.Show("goal-ray", scale: new Vector2(1 - frame.Share), angle: 60));

    private FrameClips DrawCollected() => new FrameClips(art, FramesPerSecond)
        .Add("pip_flourish", 18, static frame =>
        {
            const int sparks = 8;
            for (var i = 0; i < sparks; i++)
            {
                // Spreads the eight sparks evenly, 45 degrees apart.
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / sparks);
                // The root makes the sparks fast at first and slower later: the radius is 16 at
                // the start, 33 after a quarter of the clip and 50 at its end, when they have
                // shrunk to nothing.
                frame.Show(
                    "goal-spark", new Vector2(cos, sin) * (16 + 34 * MathF.Sqrt(frame.Share)),
                    scale: new Vector2(1 - frame.Share));
            }
        });

    /// <summary>
    /// Makes a place for one set of clips around the end point and returns its controller for the
    /// bar to keep.
    /// </summary>
    private CanvasFlashAnimController AddFlourish(Pane end, string name, FrameClips clips)
    {
        // Reaches 60 to each side of the end point, which leaves room for sparks that fly out to
        // 50.
        var area = new Rect(-60, -60, 120, 120);
        var place = end.Part(name, area);
        place.Object.AddComponent<CanvasMesh>().TakesRays = false;
        // The name of the parent, such as Goal 1, goes into the key, as in Goal 1_Waiting. Without
        // it the three bars would use the same keys in the bundle.
        place.Object.AddComponent<CanvasFlashAnimRenderer>().Data =
            clips.AddTo(m_Bundle, $"{end.Object.Parent!.Name}_{name}", area);
        // Starts hidden, so nothing shows until the object is switched on.
        place.Object.IsActive = false;
        return place.Object.AddComponent<CanvasFlashAnimController>();
    }
}
