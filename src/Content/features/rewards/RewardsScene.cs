/*
 * Builds the window that presents won rewards and stores it as a scene in the given bundle. Add
 * creates the hierarchy from back to front and hands its parts to one RewardsModal, which holds
 * them in its fields; the close button and the back key both lead to its OnCloseButtonPressed.
 * AddItem makes the hidden cell of a reward. AddPlayer puts the frame clips from DrawGleam and
 * DrawSunburst into the bundle and attaches them to a pane. The scene is stored last, when the
 * hierarchy is complete.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Rewards under a ribbon, in front of turning rays.</summary>
internal sealed class RewardsScene(BundleDraft bundle, Artwork kit)
{
    /// <summary>
    /// Side of a square reward cell. The row is 4 cells wide and 1.2 high, thus 1040 by 312.
    /// Several rectangles in AddItem contain plain numbers that fit 260, so they must be moved
    /// along with a change here.
    /// </summary>
    private const float Cell = 260;

    /// <summary>
    /// Seconds after which windows that ask for a click close by themselves. A late click must not hit what is below.
    /// </summary>
    public const float Patience = 12;

    /// <summary>
    /// Twelve rays stand 30 degrees apart. A loop turns them by one such step, so its end matches
    /// its start.
    /// </summary>
    private const int Rays = 12;

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kRewardsModal.name!, kit);
        var modal = screen.Object.AddComponent<RewardsModal>();
        (modal.m_AutoCloseDelay, modal.m_LeaveDelay) = (Patience, 0.55f);
        // Without a page, too, no click reaches what is below.
        screen.Layer("Cover").Object.AddComponent<TouchArea>();
        // The veil is a layer of the screen and not a part of Background, so the two can be faded
        // separately.
        modal.m_Veil = screen.Layer("Veil").Dim(0.55f);
        var background = screen.Layer("Background");
        modal.m_Background = background.Dim(0.6f);
        // Centred on the origin, because the clips are drawn around the middle of their pane: -700
        // to 700 across and -500 to 500 down.
        var area = new Rect(-700, -500, 1400, 1000);
        // Hides houses and signs between the rays.
        background.Middle("Hush", 2600, 1900).Fill("hush");
        modal.m_SunburstController =
            AddPlayer(background.Middle("Sunburst", area.Width, area.Height), DrawSunburst(), area);
        background.ConfettiRain(bundle).IsActive = true;
        var heading = background.Middle("Heading", 520, 540);
        Pane.Localize(heading.Ribbon("Here you go!"), "RewardsModal:Title");
        modal.m_Heading = heading.Object;
        // Without a page, names would stand on the texts of the screen below.
        var plate = screen.Middle("Plate", Cell, Cell);
        plate.Fill("tile");
        modal.m_Plate = plate.Object.AddComponent<CanvasGroup>();
        (modal.m_Reason, modal.m_ReasonLabel) = AddLine(screen, "Reason", -315, 34);
        modal.m_ReasonLabel.Block.LineSpacing = 1.3f;
        // The note belongs to the background and goes with it, while the reason and the hint hang
        // on the screen itself.
        var below = background.Middle("Note", 1200, 110);
        below.Hang(new Vector2(0.5f), new Vector2(0, 350));
        modal.m_NoteLabel = below.Label("", TextStyle.On(Tone.Teal, 32));
        (modal.m_Hint, var hint) = AddLine(screen, "Hint", 440, 26);
        Pane.Localize(hint, "MysteryBoxModal:TapToLeave");
        var bar = new CurrencyBar(screen, CurrencyBar.All);
        (modal.m_CurrencyHud, modal.m_HudFader) = (bar.Hud, bar.Fader);
        modal.m_CollectToHUD = screen.Object.AddComponent<CollectToHUD>();
        modal.m_CollectToHUD.flyToTargets = bar.Targets;

        // Fast start and soft landing. They grow as fast as they move apart, so that names never overlap.
        modal.m_CurvesX = modal.m_CurvesY = modal.m_CurvesScale =
            Curves(new Curve(new CurveKey(0, 0, 0, 2.6f), new CurveKey(1, 1)));

        // Up to three are enlarged.
        var container = screen.Middle("Rewards", 4 * Cell, 1.2f * Cell);
        container.Hang(new Vector2(0.5f), new Vector2(0, 18));
        modal.m_RewardContainer = container.Transform;
        // AddItem leaves this cell inactive, so no reward is visible until one is activated.
        modal.m_RewardInstance = AddItem(container.Middle("Reward", Cell, Cell));
        // Added after the rewards and as large as the screen, so that a tap on a reward counts as
        // well.
        var close = screen.Layer("Collect").AsButton();
        close.onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        modal.m_CloseButton = close;
        screen.BackKey().Calls(modal, m => m.OnCloseButtonPressed);
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    /// <summary>Adds a text on a plate of its size, since the title of a window may lie behind it.</summary>
    private static (CanvasGroup Plate, Label Text) AddLine(Pane screen, string name, float y, float size)
    {
        // The padding follows the size of the text: 34 gives 30.6 at the sides and 13.6 above and
        // below.
        var (side, edge) = (size * 0.9f, size * 0.4f);
        // This size is just a start. The fitter replaces it with that of the text and its padding.
        var plate = screen.Middle(name, 200, 72);
        plate.Hang(new Vector2(0.5f), new Vector2(0, y));
        // The fill lies inside the plate, so the row would place it beside the text if it were not
        // ignored.
        plate.Fill("tile").SceneObject.AddComponent<LayoutInputs>().IsIgnored = true;
        var row = plate.Object.AddComponent<RowLayout>();
        row.ControlsWidth = row.ControlsHeight = true;
        row.ChildAlignment = new Vector2(0.5f);
        row.Padding = new Edges(side * Pane.Unit, edge * Pane.Unit, side * Pane.Unit, edge * Pane.Unit);
        var fitter = plate.Object.AddComponent<ContentFitter>();
        fitter.FitsWidth = fitter.FitsHeight = true;
        return (plate.Object.AddComponent<CanvasGroup>(), plate.Write("", TextStyle.Headline with { Size = size }));
    }

    /// <summary>Uses the same curve for up to six items.</summary>
    private static RewardsModal.MultiDimensionalAnimationCurve[] Curves(Curve curve) =>
    [
        .. Enumerable.Range(1, 6).Select(count => new RewardsModal.MultiDimensionalAnimationCurve
        {
            curveArray = [.. Enumerable.Repeat(curve, count)],
        }),
    ];

    private ItemDisplay AddItem(Pane cell)
    {
        cell.Object.IsActive = false;
        var display = cell.Object.AddComponent<ItemDisplay>();
        var flight = cell.Object.AddComponent<SimpleFlyToHUDMovementController>();
        (flight.randomized, flight.phase1Direction, flight.phase1Distance) = (false, -Vector3.UnitY, 40);
        (flight.phase1Time, flight.phase2Delay, flight.phase2Time) = (0.08f, 0, 0.3f);
        flight.phase2EasyType = Ease.InOutSine;
        display.m_AssetInfoTag = "large";
        display.m_ItemIcon = cell.Part("Icon", new Rect(52, 0, 156, 156)).Object.AddComponent<Image>();
        display.m_ItemIcon.TakesRays = false;
        var style = TextStyle.TitleOn(Tone.Grape, 60) with { Contour = Palette.Ink, ContourWidth = 5 };
        // Quantity, duration and "Max" share one rectangle, so at most one of them may be visible
        // at a time.
        display.m_QuantityLabel = AddWord("30");
        // The container is the layer that AddWord creates around the label, whereas the "Max"
        // banner below is the label itself.
        display.m_TotemDurationContainer = AddWord("30m").SceneObject.Parent;
        display.m_NameLabel = cell.Label(
            "Energy", TextStyle.On(Tone.Grape, 30) with { Contour = Palette.Ink }, new Rect(6, 212, Cell - 12, 44));
        // Ends at 342, which is 82 below the cell. Whatever is placed under the rewards has to
        // leave room for it.
        display.m_EffectLabel = cell.Label(
            "Nell walks much faster.", TextStyle.On(Tone.Grape, 24) with { Contour = Palette.Ink },
            new Rect(4, 258, Cell - 8, 84));
        var last = AddWord("Max");
        Pane.Localize(last, "Outro:CharacterMaxLevel");
        display.m_MaxUpgradeBanner = last.SceneObject;
        display.m_CharacterHeart = cell.Picture("icon-heart", 66, 24, 1.1f);
        var area = new Rect(-Cell / 2, -Cell / 2, Cell, Cell);
        AddPlayer(cell.Layer("Gleam"), DrawGleam(), area);
        return display;

        Label AddWord(string text) => cell.Layer(text).Label(text, style, new Rect(0, 150, Cell, 72));
    }

    /// <summary>
    /// The clips are stored under the name of the pane, such as "Sunburst_clips", so panes with
    /// players need different names within the bundle.
    /// </summary>
    private CanvasFlashAnimController AddPlayer(Pane place, FrameClips clips, Rect area)
    {
        place.Object.AddComponent<CanvasMesh>().TakesRays = false;
        place.Object.AddComponent<CanvasFlashAnimRenderer>().Data =
            clips.AddTo(bundle, $"{place.Object.Name}_clips", area);
        return place.Object.AddComponent<CanvasFlashAnimController>();
    }

    private FrameClips DrawGleam() => new FrameClips(kit, 30).Add("large", 15, frame =>
    {
        // The factor 15 / 14 lets the gleam vanish in the last of the 15 frames: a share of 14/15
        // becomes a full π, whose sine is 0. Without it, the gleam would stop while still visible.
        var size = MathF.Sin(frame.Share * 15 / 14 * MathF.PI);
        frame.Show("gleam", new Vector2(-52, -70), scale: new Vector2(size), angle: 90 * frame.Share);
        frame.Show("gleam", new Vector2(70, 20), scale: new Vector2(size * size * 0.6f), angle: -90 * frame.Share);
    });

    /// <summary>
    /// The more rewards, the wider the light. During one loop each ray turns to the place of the next.
    /// </summary>
    private FrameClips DrawSunburst()
    {
        var clips = new FrameClips(kit, 30);
        foreach (var count in Enumerable.Range(1, 6))
        {
            // Grows from 1.4 for one reward to 1.9 for six. Curves covers the same range of one to
            // six, so both have to be extended together.
            var size = 1.3f + 0.1f * count;
            clips.Add($"{count}intro", 8, frame =>
                Draw(frame, size * MathF.Sqrt(frame.Share), (frame.Share - 1) * 8 / 40, 1))
                .Add($"{count}loop", 40, frame => Draw(frame, size, frame.Share, 1))
                .Add($"{count}outro", 6, frame => Draw(frame, size * (1 - frame.Share), 0, 1 - frame.Share * 6 / 5));
        }
        return clips;

        // A turn of 1 moves each ray to the place of the next. The intro counts up to 0 in steps
        // of 1/40, from -8/40 to -1/40, so it flows into the loop at the same speed. In the outro,
        // a share of 5/6 brings alpha to 0 in the last frame.
        static void Draw(FrameDraft frame, float size, float turn, float alpha)
        {
            // The offset grows with the scale, which keeps the glow centred: size 1.4 gives an
            // offset of -358.4 at a scale of 5.6.
            frame.Show("glow", new Vector2(-64 * 4 * size), alpha * 0.8f, new Vector2(4 * size));
            for (var i = 0; i < Rays; i++)
                frame.Show("ray", default, alpha, new Vector2(1.8f * size, size), (i + turn) * 360 / Rays);
        }
    }
}
