/*
 * Builds the pieces from which leaderboards are made: lists, row templates, the bubble for
 * changing the icon and the line for the grand prize. AddList fills the right side of a window and
 * has the caller create the row, while AddPanel makes a complete board within another screen and
 * uses AddRow itself. AddRow derives its columns from the width and delegates them to AddPlace,
 * AddPicture, AddNames, AddStreak and AddPoints. Several parts of a row lie on top of each other,
 * as alternatives held in separate fields of the slot.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Parts shared by all leaderboard screens. The game copies the rows and the bubble.</summary>
/// <param name="bubble"><see cref="KitContent.Bubble"/></param>
internal sealed class BoardParts(Artwork art, SceneObject bubble)
{
    /// <summary>
    /// Height of the visible part of a row. A row starts 4 above it, so 66 is the least height that
    /// holds it.
    /// </summary>
    public const float FaceHeight = 62;

    /// <summary>In windows the rows are so close that the whole town is visible without scrolling.</summary>
    public const float RowHeightInWindow = 66;

    /// <summary>
    /// RowHeight is the default for AddPanel. WidthWithPrizes decides in three places: the room for
    /// names, the prize in a row and the button for prizes beside a narrow board.
    /// </summary>
    private const float RowHeight = 82, Middle = FaceHeight / 2, WidthWithPrizes = 560;

    /// <summary>Without the gap below.</summary>
    private const float LastRowHeight = 70;

    /// <summary>
    /// Adds the right side of a leaderboard: the list, and its states for empty, loading and outdated.
    /// </summary>
    /// <param name="side">Left side of the window, hidden when there is no event.</param>
    /// <param name="makeRow">Creates a row of the given width.</param>
    public void AddList(Pane panel, ALeaderboardModal modal, SceneObject side, Func<float, SceneObject> makeRow)
    {
        const float x = 470, width = 832;
        // Rounds down to whole rows; 170 is kept for what lies above and below the list. A panel
        // 700 high gives 530 / 66, so 8 rows and a list of 528. Below 236 not even one row fits.
        var rows = MathF.Floor((panel.Size.Y - 170) / RowHeightInWindow);
        var list = panel.ScrollList(new Rect(x, 72, width, rows * RowHeightInWindow), 0);
        list.Object.AddComponent<CanvasGroup>();
        (modal.m_LeaderboardSlotScrollRect, modal.m_LeaderboardSlotContainer) = (list.Behaviour, list.Object);
        // At 832 the row is wide enough for both prizes and streaks.
        modal.m_LeaderboardUISlotPrefab = makeRow(width);
        modal.m_ChildIndexTweener = AddTweener(list);
        modal.m_NoHighScoreText = panel.Label(
            "Nobody has scored yet.", TextStyle.Body, new Rect(x + 60, 300, width - 120, 120));
        // Only one of the two buttons is visible.
        var corner = new Rect(x + width - 270, panel.Size.Y - 86, 270, 64);
        var refresh = panel.TealButton("Refresh", corner);
        Pane.Localize(refresh, "LeaderboardModal:Refresh");
        refresh.onTapped.Calls(modal, m => m.OnLeaderboardRefreshClicked);
        modal.m_RefreshLeaderboardButton = refresh;
        // Both go when there is no event: the left side, and the button that would reload the
        // list.
        modal.m_HideWhenNoEvent = [side, refresh.SceneObject];
        // Takes the same corner as the refresh button and therefore starts hidden.
        var go = panel.GreenButton("Continue", corner);
        Pane.Localize(go, "PauseMenu:Continue");
        go.onTapped.Calls(modal, m => m.DismissModal);
        (modal.m_ContinueButton, go.SceneObject.IsActive) = (go.SceneObject, false);
        modal.m_LoadingWheel = panel.Point("Loading", x + width / 2, 360).NotchWheel();
        modal.m_MainGroup = panel.Layer("Change icon").Object;
        modal.m_LeaderboardUIChangeIconPrefab = AddChangeIcon(panel);
        panel.BubblePool(bubble);
    }

    /// <summary>
    /// Adds a hidden row as a template.
    /// </summary>
    /// <param name="width">At least 340. Prizes are shown from 560 on, and streaks from 760 on.</param>
    /// <param name="height">Includes the gap below.</param>
    public Pane<TSlot> AddRow<TSlot>(Pane holder, float width, float height = RowHeightInWindow)
        where TSlot : ALeaderboardUISlot, new()
    {
        var row = holder.Part("Row", new Rect(0, 0, width, height));
        // Tells the layout of the list the size of the row, which is the one given to the part
        // above.
        row.Object.AddComponent<LayoutInputs>().Preferred = row.Transform.SizeDelta;
        row.Object.IsActive = false;
        var slot = row.Object.AddComponent<TSlot>();
        // Room for the contour, which the list would clip.
        const float edge = 4;
        // The columns below are measured from this inner width, 8 less than the row: 824 for a row
        // of 832.
        var inside = width - 2 * edge;
        var contents = row.Part("Contents", new Rect(edge, 4, inside, FaceHeight));
        var drawn = contents.With(art);
        slot.m_ContentsContainer = contents.Object;
        // The backgrounds are added before the other parts so that they lie behind them. One is
        // for other players, one for the player's own row, and the light starts fully transparent.
        slot.m_BackgroundOther = drawn.Layer("Other").Fill("board-row");
        slot.m_BackgroundPlayer = drawn.Layer("Own").Fill("board-row-own");
        var light = drawn.Layer("Light");
        light.Fill("board-light");
        (slot.m_BackgroundMoving = light.Object.AddComponent<CanvasGroup>()).Alpha = 0;
        AddPlace(contents, slot);
        AddPicture(contents, slot);
        var hasStreak = width >= 760;
        // The amount taken off is the room for the columns left and right of the name. A row of
        // 832 leaves 824 - 480 = 344, and one of 560 leaves 552 - 400 = 152. Without prizes 230 is
        // enough.
        AddNames(contents, slot, inside - (hasStreak ? 480 : width < WidthWithPrizes ? 230 : 400));
        if (hasStreak)
            slot.m_Streaks = [.. Enumerable.Range(1, 3).Select(count => AddStreak(contents, inside - 310, count))];
        AddPoints(contents, slot, inside);
        return new Pane<TSlot>(row, slot);
    }

    /// <summary>Adds the hidden bubble beside the player's picture.</summary>
    public SceneObject AddChangeIcon(Pane holder)
    {
        const float width = 210, height = 100;
        // A point without size, to which the bubble is attached at an offset. Moving the point
        // moves the bubble along.
        var place = holder.Part("Change icon", new Rect(0, 0, 0, 0));
        var change = place.Object.AddComponent<LeaderboardUIChangeIcon>();
        var bubble = place.Part("Bubble", new Rect(-40, 34, width, height));
        bubble.Fill("bubble");
        var button = bubble.TealButton("Change", new Rect(16, 14, width - 32, height - 34));
        Pane.Localize(button, "LeaderboardUIChangeIcon:Change");
        button.onTapped.Calls(change, c => c.OnChangeButtonClicked);
        place.Object.IsActive = false;
        return place.Object;
    }

    /// <summary>Height of the whole rows that fit, so that the list does not end within one.</summary>
    private static float HeightOfRows(float room, float rowHeight)
    {
        const float lip = 8;
        // The last row needs no gap below, so it counts as 70 and the others as whole steps. A
        // room of 600 with steps of 82 gives 6 * 82 + 70 + 8 = 570, which shows seven rows. The
        // lip is added after rounding, so the result can exceed the room by up to 8.
        return MathF.Floor((room - LastRowHeight) / rowHeight) * rowHeight + LastRowHeight + lip;
    }

    /// <summary>Adds a leaderboard that fills a part of another screen.</summary>
    /// <param name="isGlobal">Whether it ranks the whole event instead of the selected level.</param>
    public Pane<EventLeaderboard> AddPanel(Pane holder, Rect place, bool isGlobal, float rowHeight = RowHeight)
    {
        var panel = holder.Part("Leaderboard", place);
        var board = panel.Object.AddComponent<EventLeaderboard>();
        board.m_IsGlobalLeaderboard = isGlobal;
        // Leaves room for the contour of the first row when the list has been scrolled to its end.
        const float contour = 5;
        var height = HeightOfRows(place.Height, rowHeight);
        (var content, board.m_ScrollRect) = panel.MakeView<ScrollView>(
            "Rows", new Rect(0, -contour, place.Width, height + contour), isRow: false);
        (board.m_SlotContainer, board.m_ScrollRect.Fade) = (content.Object, 0);
        // At its end, the list begins with a whole row, too.
        board.m_PaddingBottom = ((height + contour - LastRowHeight) % rowHeight + LastRowHeight - rowHeight) * Pane.Unit;
        var row = AddRow<LeaderboardUISlot>(panel, place.Width, rowHeight);
        // Fixes the row by its upper left corner, so that positions in the list count from there.
        row.Transform.Pivot = row.Transform.AnchorMin = row.Transform.AnchorMax = new Vector2(0, 1);
        board.m_SlotPrefab = row.Object;
        board.m_ChangeIconPrefab = AddChangeIcon(panel);
        board.m_EmptyLeaderboardLabel = panel.Label("Nobody has scored yet.", TextStyle.Body);
        Pane.Localize(board.m_EmptyLeaderboardLabel, "Leaderboard:Empty");
        board.m_EmptyLeaderboardLabel.SceneObject.IsActive = false;
        board.m_ProgressSpinner = panel.Point("Loading", place.Width / 2, place.Height / 2).NotchWheel().SceneObject;
        // Rows narrower than 560 show no prizes, so a board for the whole event gets a button for
        // them instead, just outside its upper right corner.
        if (isGlobal && place.Width < WidthWithPrizes)
            AddPrizesButton(panel, board, place.Width + 16, -24);
        panel.BubblePool(bubble);
        return new Pane<EventLeaderboard>(panel, board);
    }

    /// <summary>Adds a line that names the grand prize, above the rows so that it stays in view.</summary>
    public static void AddGrandPrize(Pane holder, EventLeaderboard board, Rect place)
    {
        const float icon = 46, button = 18;
        var line = holder.Part("Grand prize", place);
        // The view sits on the board, not on the line, so it stays active when the line, its
        // container, is hidden.
        var view = board.m_GrandPrize = board.SceneObject.AddComponent<GrandPrizeView>();
        view.m_GrandPrizeContainer = line.Object;
        view.m_GrandPrizeIcon = line.LatePicture(new Rect(0, (place.Height - icon) / 2, icon, icon));
        // The text starts 4 after the icon and ends 8 before the button. In a line of 400 it runs
        // from 50 to 356, and the button from 364 to 400.
        view.m_GrandPrizeDescLabel = line.Label(
            "Grand prize: top 1", TextStyle.Number.Left with { Size = 24 },
            new Rect(icon + 4, 0, place.Width - icon - 2 * button - 12, place.Height));
        AddPrizesButton(line, board, place.Width - button, place.Height / 2, button);
    }

    /// <summary>
    /// The position is the middle of the button: AddGrandPrize passes the width less the radius, so
    /// that the button ends with the line.
    /// </summary>
    private static void AddPrizesButton(Pane holder, EventLeaderboard board, float x, float y, float radius = 24)
    {
        var button = holder.RoundButton(Tone.Honey, "icon-gift", x, y, radius);
        button.SceneObject.Name = "Prizes";
        button.onTapped.Calls(board, b => b.OnRewardsButtonTapped);
    }

    private static ChildIndexTweener AddTweener(Pane<ScrollView> list)
    {
        var tweener = list.Object.AddComponent<ChildIndexTweener>();
        (tweener.m_Swap.swappersParent, tweener.m_Swap.changeSiblingIndex) = (list.Transform, true);
        (tweener.m_SharedTweenParams.duration, tweener.m_SharedTweenParams.easeType) = (1.2f, Ease.InOutSine);
        // The column would put the rows back in their places while they move, and scrolling would
        // shift them, so the tweener is given both to disable during a swap. The list must already
        // have its ColumnLayout here.
        tweener.m_DisabledDuringSwap.layoutGroup = list.Object.GetComponent<ColumnLayout>();
        tweener.m_DisabledDuringSwap.scrollRect = list.Behaviour;
        return tweener;
    }

    /// <summary>
    /// Adds five markers around the same middle, x = 42: drawings for the first three places, and
    /// two numbered badges, for other players and for the player. The slot holds them separately,
    /// and none is hidden here.
    /// </summary>
    private void AddPlace(Pane row, ALeaderboardUISlot slot)
    {
        const float x = 42;
        slot.m_LeaderboardPlace1 = Add("icon-place-1");
        slot.m_LeaderboardPlace2 = Add("icon-place-2");
        slot.m_LeaderboardPlace3 = Add("icon-place-3");
        slot.m_LeaderboardPlace4 = AddNumber("board-place", Palette.Ink);
        slot.m_LeaderboardPlace4_player = AddNumber("board-place-own", Palette.White);

        SceneObject Add(string drawing) => row.With(art).Picture(drawing, x, Middle, 0.66f).SceneObject;

        SceneObject AddNumber(string drawing, Colour colour)
        {
            var badge = row.Part(drawing, new Rect(x - 26, 0, 52, FaceHeight));
            badge.With(art).Picture(drawing, 26, Middle);
            badge.Label("4", TextStyle.Number.In(colour));
            return badge.Object;
        }
    }

    private void AddPicture(Pane row, ALeaderboardUISlot slot)
    {
        const float x = 106, size = 60;
        // The picture is centred on x = 106 and covers 76 to 136. The mark for editing sits at its
        // lower right, at 130 and 47, and belongs to the row, not to the picture that takes the
        // tap.
        var picture = row.Part("Player icon", new Rect(x - size / 2, Middle - size / 2, size, size));
        slot.m_Icon = picture.LatePicture(new Rect(0, 0, size, size));
        picture.AsButton().onTapped.Calls(slot, s => s.OnChangeIcon);
        slot.m_EditIcon = row.With(art).Picture("board-edit", x + 24, Middle + 16).SceneObject;
    }

    /// <summary>
    /// Adds three labels at one place as alternatives. The one for pass owners has a part of its
    /// own, because that name can be tapped.
    /// </summary>
    private void AddNames(Pane row, ALeaderboardUISlot slot, float width)
    {
        var place = new Rect(154, 0, width - 8, FaceHeight);
        var style = TextStyle.Number.Left with { Size = 28 };
        slot.m_SlotName = row.Label("Juno", style, place);
        slot.m_PlayerName = row.Label("Skipper", style, place);
        var owner = row.Part("Pass owner", place);
        slot.m_SMPPlayerName = owner.Label("Skipper", style.In(Palette.Teal));
        // A long name must stay on one line, since the row is just 62 high inside.
        foreach (var name in new[] { slot.m_SlotName, slot.m_PlayerName, slot.m_SMPPlayerName })
            name.Block.Wraps = false;
        owner.AsButton().onTapped.Calls(slot, s => s.OnSMPPlayerPressed);
        slot.m_SmpBadge = row.With(art).Picture("board-pass", 132, 14, 0.8f).SceneObject;
    }

    /// <summary>
    /// Adds a group of one to three flames, aligned to the right: one flame stands at 60, two at 30
    /// and 60, three at 0, 30 and 60. The groups share one place, and the index in m_Streaks is the
    /// count less one.
    /// </summary>
    private SceneObject AddStreak(Pane row, float x, int count)
    {
        const float way = 30;
        var flames = row.Part($"Streak {count}", new Rect(x, 0, 3 * way, FaceHeight));
        for (var i = 0; i < count; i++)
            flames.With(art).Picture("icon-streak", (3 - count) * way + i * way, Middle, 0.4f);
        return flames.Object;
    }

    private static void AddPoints(Pane row, ALeaderboardUISlot slot, float width)
    {
        const float icon = 34, number = 100, prize = 56;
        // The width here is that inside the row, 8 less than what the caller gave AddRow, so a row
        // of 560 arrives as 552 and still gets its prize. The 8 has to match twice the edge in
        // AddRow.
        var hasPrize = width >= WidthWithPrizes - 8;
        // The number ends 90 before the edge when a prize follows, otherwise 18. At an inner width
        // of 824 it starts at 634, and the prize at 750.
        var x = width - number - (hasPrize ? prize + 34 : 18);
        var place = new Rect(x, 0, number, FaceHeight);
        (slot.m_ProjectPoints, slot.m_PlayerProjectPoints) =
            (row.Label("4210", TextStyle.Number.Right, place), row.Label("3184", TextStyle.Number.Right, place));
        // Without a prize, this method leaves the reward fields of the slot unset.
        if (!hasPrize)
            return;
        // Just this kind of slot has a field for the icon beside the points; for others the cast
        // gives null and the icon is left out.
        var own = slot as LeaderboardUISlot;
        if (own != null)
            own.m_ProjectPointsIcon = row.LatePicture(new Rect(x - icon - 4, Middle - icon / 2, icon, icon));
        var tile = row.Part("Prize", new Rect(width - prize - 18, Middle - 24, 48, 48));
        slot.m_RewardGroup = tile.Object.AddComponent<CanvasGroup>();
        slot.m_RewardIcon = tile.LatePicture(new Rect(0, 0, 48, 48));
        slot.m_RewardAmount = tile.Pill("8", 56, 26);
        tile.AsButton().onTapped.Calls(slot, s => s.OnRewardIconClicked);
    }
}
