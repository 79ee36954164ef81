/*
 * Builds three scenes for the weekly leaderboard: the board itself, the prizes by rank, and the
 * bonus for good weeks in a row. Each Add method starts with Open, which makes the screen, its
 * modal component and a window that closes through the modal. It then fills the window, hands the
 * parts to the modal's fields and adds the scene to the shared bundle. The board takes its list
 * and its common row from BoardsContent and widens each row with a column of prizes.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Weekly leaderboard, and the windows that explain it.</summary>
internal sealed class MiniGameBoards(ContentBuild build)
{
    /// <summary>
    /// Sizes of the arrays that the modals receive. Tiers has to be a multiple of the three columns
    /// in AddPrizes, because the number of trays there is a whole division.
    /// </summary>
    private const int Tiers = 6, Streaks = 3;

    /// <summary>Room for rewards that only the top places receive, between the points and the prize.</summary>
    private const float ExtrasWidth = 340;

    private readonly BundleDraft m_Bundle = build.Bundle(MiniGameStage.Bundle);

    private readonly Artwork m_BoardArt = build.Art("boards");

    public void Add()
    {
        AddBoard();
        AddPrizes();
        AddStreaks();
    }

    private void AddBoard()
    {
        const float width = 1340, height = 900;
        var (screen, modal, panel) = Open<MinigameLeaderboardModal>(
            ScenePaths.kMinigameLeaderboardModal, width, height, m => m.DismissModal);
        modal.m_Window = panel.Behaviour;
        modal.m_TitleText = panel.Title("Harbour games: scores", Tone.Teal, 500);
        var side = panel.Card(new Rect(30, 66, 410, height - 100));
        AddSide(side, modal);

        var parts = build.Get<BoardsContent>().Parts;
        // The width in the lambda is that of a row, which AddList decides, and not the 1340 of the
        // window.
        parts.AddList(panel, modal, side.Object, width => AddRow(parts, panel, width));
        // Added to what the array holds already, and after AddList, so that earlier entries are
        // kept. The heads then hide together with the rest when there is no event.
        modal.m_HideWhenNoEvent = [.. modal.m_HideWhenNoEvent, .. AddHeads(panel)];
        m_Bundle.AddScene(screen.Object.Name, screen.Object);
    }

    private void AddSide(Pane side, MinigameLeaderboardModal modal)
    {
        // Leaves a margin of 24 on both sides: 362 of the 410.
        var wide = side.Size.X - 48;
        AddStreak(side.Tray(new Rect(24, 96, wide, 120)), modal);
        var info = side.RoundButton(Tone.Teal, "icon-info", wide - 4, 52, 26);
        info.onTapped.Calls(modal, m => m.OnStreakInfoButtonClicked);
        modal.m_StreakInfoButton = info;

        // She also stands beside the window for a new name.
        var place = side.Layer("Place");
        // Nell has a layer of her own, so that she fades without the timer and the button when
        // something covers the window.
        place.FadeWhenCovered();
        var nell = place.Point("Nell", side.Size.X / 2, side.Size.Y - 150, 1.2f).Object.AddComponent<SkeletonGraphic>();
        nell.Data = build.Get<NellContent>().Skeleton;
        (nell.StartingAnimation, nell.StartingLoop, nell.TakesRays) = (NellContent.Idle, true, false);
        NellContent.Dress(nell.SceneObject);
        // Holds the timer and the play button, so that the modal can hide both at once while Nell
        // and the streak stay.
        var live = side.Layer("Live");
        modal.m_LiveSection = live.Object;
        // Ends 68 short of the right margin, which leaves room for the info button.
        modal.m_Timer = live.Timer(new Rect(24, 24, wide - 68, 56), "nip:ends", plate: "chip");
        var play = live.GreenButton("Play", new Rect(45, side.Size.Y - 124, side.Size.X - 90, 96));
        Pane.Localize(play, "LevelIntro:Play");
        play.onTapped.Calls(modal, m => m.OnPlayButtonClicked);
        modal.m_PlayButton = play;
    }

    /// <summary>Adds what consecutive weeks bring, which is only there while they bring something.</summary>
    private void AddStreak(Pane tray, MinigameLeaderboardModal modal)
    {
        modal.m_StreakSection = tray.Object;
        // The three flames stand in the same place and grow from 0.72 over 0.84 to 0.96, so only
        // one of them should be visible at a time.
        modal.m_StreakBonusHeaderImages =
        [
            .. Enumerable.Range(1, Streaks).Select(
                i => tray.With(m_BoardArt).Picture("icon-streak", 56, 62, 0.6f + i * 0.12f).SceneObject),
        ];
        var word = tray.Label("Streak", TextStyle.Number.Left, new Rect(110, 14, 120, 44));
        Pane.Localize(word, "LeaderboardModal:Streak");
        modal.m_StreakBonusText = word.SceneObject;
        modal.m_StreakBonusHeader = tray.Label("2", TextStyle.Number.Left, new Rect(200, 14, 30, 44));
        modal.m_StreakMultiplierText =
            tray.Label("+10%", TextStyle.Number.Left.In(Palette.Teal), new Rect(110, 58, 150, 44));
    }

    /// <summary>Adds the names of the columns beside the title.</summary>
    private static SceneObject[] AddHeads(Pane panel)
    {
        // Has to match AddRow, which leaves 84 free at the right end of a row and ExtrasWidth for
        // the prizes. The points thus end at 1294 - 424 = 870, and the head of the prizes reaches
        // from 880 to 1294.
        const float right = 1294, prizes = ExtrasWidth + 84;
        return [Add("Points", 110, right - prizes), Add("Prizes", prizes - 10, right)];

        SceneObject Add(string name, float width, float end)
        {
            // The name is also the end of the text key, so it cannot be changed alone.
            var head = panel.Label(name, TextStyle.Caption.Right, new Rect(end - width, 41, width, 36));
            Pane.Localize(head, $"MinigameLeaderboardModal:{name}");
            return head.SceneObject;
        }
    }

    /// <summary>Adds the common row, with all that a place wins behind the points.</summary>
    private static SceneObject AddRow(BoardParts parts, Pane panel, float width)
    {
        var row = parts.AddRow<MinigameLeaderboardUISlot>(panel, width);
        var slot = row.Behaviour;
        // A row has separate labels for the points of the player and of others, and both must make
        // room for the prizes.
        foreach (var points in new[] { slot.m_ProjectPoints, slot.m_PlayerProjectPoints })
            Move(points!.SceneObject, ExtrasWidth);
        // Closer to the points, so that long names have room.
        foreach (var streak in slot.m_Streaks)
            Move(streak!, ExtrasWidth - 60);
        // Placed by the measures of the row and then moved into the container. With keepWorld off
        // the local position stays the same, so the container has to start where the row does.
        var extras = row.Part("Extras", new Rect(width - 84 - ExtrasWidth, 0, ExtrasWidth, BoardParts.FaceHeight));
        extras.Object.SetParent(slot.m_ContentsContainer, keepWorld: false);
        // The column sizes and centres its lines, which is why the texts below need no rectangles.
        var column = extras.Object.AddComponent<ColumnLayout>();
        (column.ControlsWidth, column.ControlsHeight, column.ChildAlignment) = (true, true, new Vector2(0.5f));
        column.Spacing = 4 * Pane.Unit;
        slot.m_GrandPrizeText = extras.Write("Premium pass −20%", TextStyle.Number.In(Palette.Teal) with { Size = 20 });
        slot.m_GrandPrizeTotemText = extras.Write("30m", TextStyle.Number with { Size = 20 });
        return row.Object;

        static void Move(SceneObject part, float left) =>
            ((CanvasTransform)part.Transform).AnchoredPosition -= new Vector2(left * Pane.Unit, 0);
    }

    private void AddPrizes()
    {
        // A row of tiers takes 314: the tray of 268 and the note of 46 under it. The window comes
        // to 3 * 196 + 130 = 718 wide and 2 * 314 + 90 = 718 high.
        const float tile = 124, gap = 72, tray = 268, note = 46, pitch = tray + note;
        const int columns = 3;
        const float width = columns * (tile + gap) + 130;
        var (screen, modal, panel) = Open<MinigameLeaderboardTierInfoModal>(
            ScenePaths.kMinigameLeaderboardTierInfoModal, width, 2 * pitch + 90, m => m.DismissModal);
        modal.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Prizes", Tone.Honey, 360), "LeaderboardTierInfoModal:Title");
        modal.m_RewardImages = new AsyncImageLAF?[Tiers];
        modal.m_RewardValues = new Label?[Tiers];
        modal.m_RankRanges = new Label?[Tiers];
        // Has six entries like the others, but the loop fills only the first three, so readers
        // must expect null in the rest.
        modal.m_DiscountTexts = new Label?[Tiers];
        modal.m_TotemMinuteTexts = new Label?[Tiers];
        // The last gap is added back because no tile follows it. That gives 101, with tiles at
        // 101, 297 and 493, and again 101 free on the right.
        var left = (width - columns * (tile + gap) + gap) / 2;
        for (var row = 0; row < Tiers / columns; row++)
            panel.Tray(new Rect(34, 66 + row * pitch, width - 68, tray));
        for (var i = 0; i < Tiers; i++)
        {
            // The remainder gives the column and the whole quotient the row. Tier 5, with i = 4,
            // stands in column 1 of row 1, at 297, 386.
            var place = panel.Part(
                $"Tier {i + 1}", new Rect(left + i % columns * (tile + gap), 72 + i / columns * pitch, tile, tray));
            // Reaches half a gap beyond the tile on both sides, so long ranges have 196 to use and
            // still do not run into their neighbours.
            var wide = new Rect(-gap / 2, 0, tile + gap, 40);
            modal.m_RankRanges[i] = place.Label("4-6", TextStyle.Number, wide);
            place.Part("Tile", new Rect(0, 44, tile, tile)).Fill("tile");
            modal.m_RewardImages[i] = place.LatePicture(new Rect(14, 58, tile - 28, tile - 28));
            modal.m_RewardValues[i] = place.Pill("8", tile + 8, 44 + tile - 18);
            modal.m_TotemMinuteTexts[i] = place.Label(
                "30m", TextStyle.Number with { Size = 26 }, wide with { Y = 44 + tile + 10, Height = 34 });
            // Only the first three places get a discount.
            if (i < columns)
                modal.m_DiscountTexts[i] = place.Tag("tag-coral", tile / 2, 44 + tile + 67).Write("20% off", TextStyle.Count);
        }
        // The modal keeps this note to control it; the one about free shifts is fixed text and
        // needs no reference.
        modal.m_DiscountNote = Explain("MinigameLeaderboardTierInfoModal:Pass", 66 + tray);
        Explain("MinigameLeaderboardTierInfoModal:FreeShifts", 66 + pitch + tray);
        m_Bundle.AddScene(screen.Object.Name, screen.Object);

        Label Explain(string text, float y)
        {
            var label = panel.Label(
                "What it is", TextStyle.Number.In(Palette.Teal) with { Size = 24 }, new Rect(40, y, width - 80, note));
            Pane.Localize(label, text);
            return label;
        }
    }

    private void AddStreaks()
    {
        const float width = 720, tile = 160, gap = 30;
        var (screen, modal, panel) = Open<MinigameStreakInfoModal>(
            ScenePaths.kMinigameStreakInfoModal, width, 540, m => m.DismissModal);
        modal.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Points", Tone.Coral, 360), "MinigameLeaderboardModal:Points");
        modal.m_PPInfoText = panel.Label(
            "Good weeks in a row add to your score.", TextStyle.Body, new Rect(50, 62, width - 100, 210));
        modal.m_StreakPercent = new Label?[Streaks];
        modal.m_StreakPercentSelected = new Label?[Streaks];
        modal.m_StreakSelectedImages = new Image?[Streaks];
        // Centres three tiles of 160 and two gaps of 30: (720 - 480 - 60) / 2 = 90.
        var left = (width - Streaks * tile - (Streaks - 1) * gap) / 2;
        for (var i = 0; i < Streaks; i++)
        {
            var place = panel.Part($"Streak {i + 1}", new Rect(left + i * (tile + gap), 300, tile, 190));
            place.Fill("tile");
            // Added before the flames and the labels, so that it lies behind them.
            modal.m_StreakSelectedImages[i] = place.Layer("Own").With(m_BoardArt).Fill("board-row-own");
            // Draws one flame more than the index and centres the group. For i = 2 the offsets are
            // -38, 0 and 38; for i = 1 they are -19 and 19, which needs the division by 2f, since
            // whole numbers would shift the pair.
            for (var flame = 0; flame <= i; flame++)
                place.With(m_BoardArt).Picture("icon-streak", tile / 2 + (flame - i / 2f) * 38, 72, 0.9f);
            var line = new Rect(0, 128, tile, 50);
            // Two labels in the same place, the white one for the highlighted tile, so the modal
            // has to show one and hide the other.
            modal.m_StreakPercent[i] = place.Label("10%", TextStyle.Headline, line);
            modal.m_StreakPercentSelected[i] = place.Label("10%", TextStyle.Headline.In(Palette.White), line);
        }
        m_Bundle.AddScene(screen.Object.Name, screen.Object);
    }

    private (Pane Screen, T Modal, Pane<WindowMotion> Panel) Open<T>(
        AssetPath path, float width, float height, Func<T, Action> close) where T : Component, new()
    {
        // The callers store the scene under the name of this screen, so it is found by the path
        // given here.
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<T>();
        var panel = screen.OpenWindow(width, height);
        panel.CloseButton().onTapped.Calls(modal, close);
        return (screen, modal, panel);
    }
}
