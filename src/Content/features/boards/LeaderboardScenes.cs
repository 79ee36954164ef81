/*
 * Builds two leaderboard windows as scenes: the board itself and the window with prizes per rank.
 * Add makes the regatta's versions, while the generic AddBoard and AddPrizes take other modal
 * types and paths, and put their scenes into the bundle given to the constructor. Each of them
 * creates a screen, attaches the modal component, then builds the parts and stores them in the
 * modal's fields, and hands the scene to the bundle last. The private helpers each fill one area
 * and need the modal or pane made before them.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Leaderboard of an event, and the window with its prizes.</summary>
internal sealed class LeaderboardScenes(ContentBuild build, BundleDraft bundle, Artwork art)
{
    /// <summary>
    /// Four columns fill the prize window: 4 * 150 + 3 * 36 = 708 of 860. Five would need 894 and
    /// make the left margin in AddPrizes negative, so a higher count needs smaller tiles or a wider
    /// window.
    /// </summary>
    private const int Tiers = 4;

    public void Add()
    {
        AddBoard<LeaderboardModal, LeaderboardUISlot>(
            ScenePaths.kLeaderboardModal, "board-cup-boat", "regatta:counts",
            static (modal, panel, side) =>
            {
                // Starts at 308, exactly where the rules text of AddBoard ends (222 + 86), so a
                // taller rules text would run into it.
                Pane.Localize(
                    side.Label("Grand prize: 1st place", TextStyle.Number, new Rect(24, 308, side.Size.X - 48, 40)),
                    "Leaderboard:GrandPrize:ForOne");
                // Beside the button that leads on.
                modal.m_Outlook = panel.Label("", TextStyle.Body.Left, new Rect(480, panel.Size.Y - 86, 540, 64));
            });
        AddPrizes<LeaderboardTierInfoModal>(ScenePaths.kLeaderboardTierInfoModal);
    }

    /// <param name="emblem">Drawing on the cup.</param>
    /// <param name="rules">Id of a text that says what counts.</param>
    /// <param name="addOwn">Adds what only this board has to the window or its left side.</param>
    public void AddBoard<TModal, TSlot>(
        AssetPath path, string emblem, string rules, Action<TModal, Pane, Pane> addOwn)
        where TModal : LeaderboardModal, new() where TSlot : LeaderboardUISlot, new()
    {
        // The left card is laid out from these: 410 wide and 900 - 100 = 800 high. AddPodium
        // measures upwards from the card's lower edge, while timer, streak and rules are placed
        // from the top, so a lower window pushes the two groups together.
        const float width = 1340, height = 900;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<TModal>();
        var panel = screen.OpenWindow(width, height);
        panel.FadeWhenCovered();
        modal.m_Window = panel.Behaviour;
        modal.m_TitleText = panel.Title("Harbour Regatta", Tone.Teal, 560);
        panel.CloseButton().onTapped.Calls(modal, m => m.DismissModal);

        // From top to bottom the card holds the timer (24 to 80), the streak (96 to 216) and the
        // rules (222 to 308). What addOwn puts on this side has to start below that.
        var side = panel.Card(new Rect(30, 66, 410, height - 100));
        AddStreak(side, modal);
        AddTimer(side, modal);
        AddPodium(side, emblem);
        Pane.Localize(
            side.Label(
                "Good service earns pennants.", TextStyle.Caption.Centred, new Rect(24, 222, side.Size.X - 48, 86)),
            rules);

        var parts = new BoardParts(art, build.Get<KitContent>().Bubble);
        // The width inside the lambda is its own parameter, the one AddList passes for a row, and
        // not the window's 1340. TSlot decides which slot component the rows carry.
        parts.AddList(panel, modal, side.Object, width => parts.AddRow<TSlot>(panel, width).Object);
        Pane.Localize(panel.Label("Prizes", TextStyle.Caption.Centred, new Rect(1194, 40, 120, 30)), "cook_event:prizes");
        // Runs once the shared parts exist and before the scene is handed over, so the callback
        // can rely on the modal's fields and its additions belong to the finished scene.
        addOwn(modal, panel, side);
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    /// <summary>
    /// Everything here is placed within a tray that is 48 narrower than the card, so 362 wide. The
    /// modal gets the single pieces, since which of them show depends on the player's streak.
    /// </summary>
    private void AddStreak(Pane side, LeaderboardModal modal)
    {
        var tray = side.Tray(new Rect(24, 96, side.Size.X - 48, 120));
        var flames = tray.With(art);
        // This flame is not handed to the modal and so stays as the base, whatever happens to the
        // three below.
        flames.Picture("icon-streak", 44, 62, 0.72f);
        // Three flames on the same spot as the base, scaled 0.72, 0.84 and 0.96 for i = 1, 2 and
        // 3. The smallest covers the base exactly, and the larger ones make the flame grow. Their
        // order in the array runs from small to large.
        modal.m_StreakBonusHeaderImages =
            [.. Enumerable.Range(1, 3).Select(i => flames.Picture("icon-streak", 44, 62, 0.6f + i * 0.12f).SceneObject)];
        var word = tray.Label("Streak", TextStyle.Number.Left, new Rect(86, 14, 120, 44));
        Pane.Localize(word, "LeaderboardModal:Streak");
        modal.m_StreakBonusText = word.SceneObject;
        modal.m_StreakBonusHeader = tray.Label("2", TextStyle.Number.Left, new Rect(212, 14, 30, 44));
        modal.m_StreakPPImage = tray.LatePicture(new Rect(86, 62, 36, 36));
        modal.m_StreakMultiplierText =
            tray.Label("+10%", TextStyle.Number.Left.In(Palette.Teal), new Rect(128, 58, 110, 44));
        // Lies over the bonus icon and the percentage, so the note and those two are alternatives
        // and must not show together. Its width of 362 - 166 = 196 ends at 282, which leaves 80
        // for the info button.
        var note = tray.Label("Starts next week", TextStyle.Caption.Left, new Rect(86, 54, tray.Size.X - 166, 56));
        Pane.Localize(note, "LeaderboardModal:NoStreakYet");
        (modal.m_NoStreakYet, modal.m_WeekText) = (note.SceneObject, note);
        var info = tray.RoundButton(Tone.Teal, "icon-info", tray.Size.X - 46, 58, 26);
        info.onTapped.Calls(modal, m => m.OnStreakInfoButtonClicked);
        modal.m_StreakInfoButton = info;
    }

    /// <summary>
    /// Builds a timer inside the place where it will appear, and gives the modal both: the place as
    /// location and the timer as prefab.
    /// </summary>
    private static void AddTimer(Pane side, LeaderboardModal modal)
    {
        var place = side.Part("Time", new Rect(24, 24, side.Size.X - 48, 56));
        var template = place.Part("Timer", new Rect(0, 0, place.Size.X, 56));
        template.Fill("chip");
        template.Picture("icon-clock", 40, 28);
        var timer = template.Object.AddComponent<LeaderboardUITimer>();
        timer.m_TimerText = template.Label("2d 6h", TextStyle.Number.Left, new Rect(76, 0, place.Size.X - 96, 56));
        timer.m_RewardCountdownRoot = template.Picture("icon-gift", place.Size.X - 40, 28, 0.8f).SceneObject;
        // Only after all its parts are attached is the template switched off, so that it does not
        // show up as a timer of its own.
        template.Object.IsActive = false;
        (modal.m_LeaderboardUITimerLocation, modal.m_LeaderboardUITimerPrefab) = (place.Object, template.Object);
    }

    /// <param name="emblem">Drawing on the cup.</param>
    private void AddPodium(Pane side, string emblem)
    {
        // Artwork comes from the boards' drawings, while the light is drawn by the card itself.
        // Later parts lie over earlier ones: light, podium, cup, then the emblem on the cup.
        var drawn = side.With(art);
        var middle = side.Size.X / 2;
        side.Light(new Rect(0, side.Size.Y - 560, side.Size.X, 400));
        drawn.Picture("board-podium", middle, side.Size.Y - 46, 0.9f);
        foreach (var part in new[] { "board-cup", emblem })
            drawn.Picture(part, middle, side.Size.Y - 216, 1.05f);
    }

    /// <summary>
    /// The window has two heights, 300 for the tiers alone and 600 with the grand prize above them.
    /// It is built at the full 600, and the modal receives both values in world units to switch
    /// between them.
    /// </summary>
    public void AddPrizes<TModal>(AssetPath path) where TModal : LeaderboardTierInfoModal, new()
    {
        const float width = 860, prize = 300, list = 300, tile = 150, gap = 36;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<TModal>();
        var panel = screen.OpenWindow(width, prize + list);
        modal.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Prizes for the whole event", Tone.Honey, 640), "LeaderboardTierInfoModal:EventTitle");
        panel.CloseButton().onTapped.Calls(modal, m => m.DismissModal);
        modal.m_Background = panel.Transform;
        (modal.m_BGHeightNormal, modal.m_BGHeightGrandPrize) = (list * Pane.Unit, (prize + list) * Pane.Unit);

        // Anchored to the lower edge, since the height of the window changes.
        var tiers = panel.Part("Tiers", new Rect(0, prize, width, list));
        // The offset of 150 is half the strip's height, measured from the middle of the lower
        // edge, and keeps the strip in place at both heights.
        tiers.Hang(new Vector2(0.5f, 0), new Vector2(0, -list / 2));
        // Centres the columns: (860 - 600 - 108) / 2 = 76. They start at 76, 262, 448 and 634, and
        // the last ends at 784, again 76 from the edge.
        var left = (width - Tiers * tile - (Tiers - 1) * gap) / 2;
        // The three arrays run in parallel: index i is the same column in each, so they must keep
        // one length and be filled together.
        modal.m_RewardImages = new AsyncImageLAF?[Tiers];
        modal.m_RewardValues = new Label?[Tiers];
        modal.m_RankRanges = new Label?[Tiers];
        for (var i = 0; i < Tiers; i++)
        {
            var place = tiers.Part($"Tier {i + 1}", new Rect(left + i * (tile + gap), 44, tile, 210));
            place.Part("Tile", new Rect(0, 0, tile, tile)).Fill("tile");
            modal.m_RewardImages[i] = place.LatePicture(new Rect(20, 20, tile - 40, tile - 40));
            modal.m_RewardValues[i] = place.Pill("8", tile + 8, tile - 20, size: 22);
            // Wider than the tile by 12 on both sides, to give long ranges room. With a gap of 36
            // between tiles, neighbouring labels still stay 12 apart.
            modal.m_RankRanges[i] = place.Label("4-6", TextStyle.Headline, new Rect(-12, tile + 12, tile + 24, 48));
        }
        // The card ends at 64 + 252 = 316, so it reaches 16 into the strip of tiers, whose tiles
        // start only at 344.
        modal.m_GrandPrize = AddGrandPrize(panel, new Rect(40, 64, width - 80, prize - 48));
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    private static GrandPrizeView AddGrandPrize(Pane holder, Rect place)
    {
        var card = holder.Card(place);
        // The component sits on the window and refers to the card as its container. Hiding the
        // card therefore does not switch off the component that controls it.
        var view = holder.Object.AddComponent<GrandPrizeView>();
        view.m_GrandPrizeContainer = card.Object;
        // The picture ends at 42 + 216 = 258 and the texts start at 290. With a card 780 wide, the
        // texts get 780 - 290 - 30 = 460.
        const float picture = 216, text = 290;
        card.Light(new Rect(10, -10, 280, 270));
        view.m_GrandPrizeIcon = card.LatePicture(new Rect(42, 18, picture, picture));
        view.m_GrandPrizeName = card.Label(
            "Golden palm", TextStyle.Headline.Left with { Size = 36 }, new Rect(text, 36, place.Width - text - 30, 56));
        view.m_GrandPrizeDescLabel = card.Label(
            "Grand prize for the first 1", TextStyle.Body.Left, new Rect(text, 92, place.Width - text - 30, 44));
        var bonus = card.Part("Bonus", new Rect(text, 144, place.Width - text - 30, 70));
        var tag = bonus.Tag("tag-coral", 48, 34);
        view.m_GrandPrizeBonusAmount = tag.Write("+10%", TextStyle.Count with { Size = 24 });
        view.m_GrandPrizeBonusText =
            bonus.Label("pennants once you own it", TextStyle.Body.Left, new Rect(112, 0, bonus.Size.X - 112, 70));
        // Tag and text share one root, so that a prize without a bonus can hide both at once.
        view.m_GrandPrizeBonusRoot = bonus.Object;
        return view;
    }
}
