/*
 * Builds the window shown before a shift in the van as a single scene. Add lays out two columns:
 * on the left the special, the goals, the boosts and the play button, on the right the
 * leaderboard. The LevelIntro component on the screen collects the pieces and receives the taps,
 * while the special and the goals have components of their own. Boosts and board come from code
 * shared with other windows, and the scene is registered last, once complete.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window before a shift in the van: today's special, daily goals, boosts and leaderboard.</summary>
internal sealed class KitchenIntroScene(ContentBuild build, BundleDraft bundle)
{
    /// <summary>
    /// Column is the width of the left side, which spans 40 to 680. The board takes what remains
    /// after a gap of 24, from 704 to 1340, so a change of Column moves both sides.
    /// </summary>
    private const float Width = 1380, Height = 900, Left = 40, Column = 640;

    public void Add()
    {
        var path = ScenePaths.kCookingLevelIntro;
        var screen = Pane.Screen(path.name!, build.Kit);
        var panel = screen.OpenWindow(Width, Height);
        panel.FadeWhenCovered();
        panel.Awning();
        var intro = screen.Object.AddComponent<LevelIntro>();
        (intro.m_Window, intro.m_VenueStoreFromScene) = (panel.Behaviour, VenueStoreUtils.FromScene.kLevelIntroCooking);
        intro.m_EventTitle = panel.Title("The Fish Van", width: 460);
        panel.CloseButton().onTapped.Calls(intro, i => i.OnCloseClicked);

        // Covers the same place as the currency chip added next; move the two together.
        panel.CounterHint(
            AwardableItemType.Currency, (int)StaticConfig.CurrencyType.TruckBucks, new Rect(70, 16, 190, 44));
        // The chip has no plus here, as canAdd is false, so the second result is ignored. The
        // store asks for the plus and uses it.
        var (amount, _) = panel.CurrencyChip("icon-dollar", "0", 70, 16, 190, canAdd: false);
        var money = amount.SceneObject.AddComponent<CurrencyAutoUpdate>();
        (money.m_CurrencyType, money.m_CountText) = (StaticConfig.CurrencyType.TruckBucks, amount);
        EventCounters.AddUse(panel, new Rect(264, 24, 150, 28), "currency:15:use");
        AddSpecial(panel.Part("Special", new Rect(Left, 96, 400, 104)));
        intro.m_ExpiryTimer = panel.Timer(new Rect(Left + 412, 116, 152, 64), "cook_event:stages:ends", TextStyle.Caption);
        var stages = panel.RoundButton(Tone.Teal, "icon-info", Left + Column - 34, 148, 28);
        stages.SceneObject.Name = "Stages";
        stages.onTapped.Calls(intro, i => i.OnStagesClicked);
        AddGoals(panel.Tray(new Rect(Left, 218, Column, 212)));

        var levels = build.Get<LevelsContent>();
        // Boosts and play button are built by the same code as for ordinary levels, with the signs
        // and icons of LevelsContent. The play button it returns is needed below to place the
        // number that rises.
        var play = new LevelIntroScene(path, bundle, build.Kit, build.Art(LevelsContent.Signs), levels.Icons).AddBoostsAndPlay(
            screen, panel, intro, new Rect(Left, 460, Column, 392), "CookingLevelIntro:Left");
        intro.m_PlayTappedAction = AddPlayTaken(play.Point("One play less", Column / 2 + 16, 30));
        // Width of the caption above the board. The caption spans 712 to 1004 and the grand prize
        // starts at 704 + 292 + 8 = 1004, so they meet without overlapping; the prize then ends at
        // 1336, just inside the board.
        const float purpose = 292;
        // The scores look like the money in the store, but are those of single shifts.
        var board = new Rect(Left + Column + 24, 134, Width - 2 * Left - Column - 24, Height - 158);
        Pane.Localize(
            panel.Label("Your best shift counts.", TextStyle.Caption, new Rect(board.X + 8, 94, purpose, 36)),
            "CookingLevelIntro:Purpose");
        // Has to exist before the grand prize, which is given this board as an argument.
        intro.m_Leaderboard = build.Get<BoardsContent>().Parts
            .AddPanel(panel, board, isGlobal: true, BoardParts.RowHeightInWindow).Behaviour;
        BoardParts.AddGrandPrize(
            panel, intro.m_Leaderboard, new Rect(board.X + purpose + 8, 86, board.Width - purpose - 12, 44));
        bundle.AddScene(path.name!, screen.Object);
    }

    /// <summary>Number that rises from the price when the player has paid.</summary>
    private static DecrementPlayCountExternalAction AddPlayTaken(Pane place)
    {
        var taken = place.Object.AddComponent<DecrementPlayCountExternalAction>();
        (taken.m_Label, taken.m_AnimDuration) =
            (place.Label("−1", TextStyle.Headline.In(Palette.Coral), new Rect(-50, -24, 100, 48)), 0.6f);
        // Hidden by a transparent colour, not by switching the object off, so the component beside
        // it stays active and the label shows as soon as its colour gets alpha.
        taken.m_Label.Colour = taken.m_Label.Colour.WithAlpha(0);
        return taken;
    }

    /// <summary>The special pops up to draw attention.</summary>
    private void AddSpecial(Pane place)
    {
        // The animated content has its own part, so that the clips scale the board while the place
        // carrying the animator and the display component keeps its size.
        var board = place.Part("Board", new Rect(0, 0, 400, 100));
        board.Fill("card");
        var special = place.Object.AddComponent<CookingDailySpecialDisplay>();
        (special.m_PopupDelay, special.m_GameplayIconNameSuffix) = (0.1f, "");
        board.Light(new Rect(8, -10, 120, 120));
        special.m_Icon = board.LatePicture(new Rect(20, 2, 96, 96));
        Pane.Localize(
            board.Label("Today’s special", TextStyle.Headline.Left, new Rect(136, 8, 254, 46)), "CookingLevelIntro:Special");
        Pane.Localize(
            board.Label("Pays double today", TextStyle.Body.Left, new Rect(136, 50, 254, 40)), "CookingLevelIntro:SpecialText");
        special.m_Animator = place.Object.AddComponent<Animator>();
        // Hidden holds the board at scale 0. The popup starts from 0 too, overshoots to 1.1 at 200
        // and settles at 1 at 320, where the clip ends; starting from another scale would make the
        // board jump between the states.
        special.m_Animator.Data = bundle.Add("daily_special_clips", new AnimatorData()
            .AddState("Hidden", new ClipDraft(place.Object).Scale(board.Object, (0, 0)).Finish())
            .AddState("DailySpecialBoard_Popup", new ClipDraft(place.Object)
                .Scale(board.Object, (0, 0), (200, 1.1f), (320, 1)).Finish(320)));
    }

    /// <summary>
    /// Fills the goals frame, 212 high: the tray starts at 28 and takes the other 184, leaving a
    /// strip above it.
    /// </summary>
    private void AddGoals(Pane frame)
    {
        var slot = frame.Object.AddComponent<CookingIndividualGoalSlot>();
        var tray = frame.Part("Goals", new Rect(0, 28, Column, 184));
        var (loading, progress, done) = (tray.Layer("Loading"), tray.Layer("In progress"), tray.Layer("Done"));
        // Three layers over the same space, listed as loading, in progress, done. The array has no
        // other key than position, so keep the order.
        slot.m_SlotStates = [loading.Object, progress.Object, done.Object];
        loading.Point("Wait", Column / 2, 80).NotchWheel();
        Pane.Localize(
            done.Label("All done for today!", TextStyle.Headline, new Rect(40, 30, Column - 80, 90)), "DailyGoalsSlot:AllDone");
        (slot.m_InfoReel, var swap) = GoalSlot.AddReel(bundle, progress, new Rect(36, 20, 540, 106), "cooking_goal_reel");
        swap.onTapped.Calls(slot, s => s.OnGoalSwapButtonPressed);
        // The negative y lifts the text above the tray, into the strip that the frame leaves free.
        slot.m_GoalNumber = progress.Label("Goal 1 of 3", TextStyle.Caption.Left, new Rect(54, -18, 360, 30));

        // Bar and prize are added to the tray and not to a state layer, so switching between the
        // states doesn't hide them.
        var bar = tray.Part("All goals", new Rect(54, 138, 344, 24));
        slot.m_ProgressBarRoot = bar.Object;
        slot.m_ProgressBarFill = bar.ProgressBar(Tone.Green, new Rect(0, 0, 344, 24), 0);
        var notches = bar.Part("Notches", new Rect(0, 0, 344, 24));
        // Notches get a parent of their own; the template below hangs on the bar instead, so this
        // root starts empty.
        slot.m_ProgressBarNotchRoot = notches.Transform;
        slot.m_ProgressBarNotchPrefab = AddNotch(bar);
        slot.m_MetaRewardIcon = tray.LatePicture(new Rect(432, 116, 64, 64));
        Pane.Localize(
            tray.Label("All three:\n+1 shift", TextStyle.Caption, new Rect(504, 123, Column - 512, 58)),
            "CookingLevelIntro:ForAll");
    }

    /// <summary>
    /// Makes the template of a mark on the bar: an empty mark with a full one as a separate child,
    /// so a mark is filled by switching on that child.
    /// </summary>
    private static SceneObject AddNotch(Pane bar)
    {
        var notch = bar.Part("Notch", new Rect(0, 0, 0, 0));
        // Anchored to the left end of the bar at half its height, with no size of its own, so a
        // notch is placed by its x alone.
        notch.Transform.AnchorMin = notch.Transform.AnchorMax = new Vector2(0, 0.5f);
        notch.Picture("goal-mark-empty", 0, 0);
        var fill = notch.Point("Fill", 0, 0);
        fill.Picture("goal-mark", 0, 0);
        notch.Object.AddComponent<CookingIndividualGoalSlotNotch>().m_NotchFill = fill.Object;
        // Only a template, so it must not show on the bar itself.
        notch.Object.IsActive = false;
        return notch.Object;
    }
}
