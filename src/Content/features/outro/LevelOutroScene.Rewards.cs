/*
 * Builds the second phase of the outro, a panel with the stars and a tray of reward tiles, and the
 * pieces that fly to the currency bar. AddRewardsPhase lays out the panel, hands the parts to
 * Phase2 and to the backdrop it shares with the star phase, and sets the timing. AddTile and
 * AddFlights put their prefabs into the scene's bundle, and both read s_Rewards, which ties a
 * drawing to a currency and a flight target.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.OutroReward;
using static Marrowick.Game.StaticConfig;

namespace Marrowick.Content;

internal sealed partial class LevelOutroScene
{
    /// <summary>
    /// Placed on the phase's pane, whereas s_Tray counts from the panel's corner. On that pane the
    /// tray therefore starts at 439 + 45 = 484 and 278 + 148 = 426.
    /// </summary>
    private static readonly Rect s_Panel = new(439, 278, 722, 532);
    private static readonly Rect s_Tray = new(45, 148, 632, 194);

    /// <summary>
    /// An entry added here gets both an icon on the tile and a flying piece. Stars are no currency,
    /// so their entry has kUndefined and AddTile recognises them by their target.
    /// </summary>
    private static readonly (string Drawing, float Scale, CurrencyType Currency, FlyToTargetType Target)[] s_Rewards =
    [
        ("icon-coin", 2, CurrencyType.kCoins, FlyToTargetType.Coin),
        ("icon-dollar", 2, CurrencyType.TruckBucks, FlyToTargetType.TruckBucks),
        ("icon-pearl", 2, CurrencyType.kGold, FlyToTargetType.Gold),
        ("star-38", 1.2f, CurrencyType.kUndefined, FlyToTargetType.Stars),
    ];

    private Phase2 AddRewardsPhase(Pane all, OutroBackdrop backdrop)
    {
        var phase = all.Object.AddComponent<Phase2>();
        // Opposite Nell.
        var guest = Mood(all, hasStars: true);
        guest.ComesIn(ScreenTransitionAnimator.SequenceType.Fade);
        AddGuest(guest, 1, level: 1, new Vector2(1380, 790), rugScale: 0.5f);
        var panel = all.Panel(s_Panel);
        // Hidden from the start; the phase receives the panel as m_RewardLabel below.
        panel.Object.IsActive = false;
        panel.Tray(s_Tray);
        Pane.Localize(panel.Ribbon("Your rewards"), "Outro:Rewards");
        phase.m_Origins = panel.Label(
            "", TextStyle.Body.In(Palette.Plum), new Rect(s_Tray.X, s_Tray.Max.Y + 4, s_Tray.Width, 62));
        // Half of 722 is 361, so the stars stand at x 217, 361 and 505. Negative y puts their
        // centres above the panel's upper edge.
        var middle = s_Panel.Width / 2;
        (float X, float Y, float Size, float Angle)[] stars =
            [(middle - 144, -36, 56, -13), (middle, -76, 74, 0), (middle + 144, -36, 56, 13)];
        backdrop.m_Stars = [.. stars.Select(star => panel.Star(star.X, star.Y, star.Size, angle: star.Angle))];
        // Runs parallel to m_Stars: the same index means the same place, size and angle. Keep both
        // built from the one array.
        backdrop.m_OldStars = [.. stars.Select(star => AddOldStar(panel, star.X, star.Y, star.Size, star.Angle))];
        m_Goals.Replace(panel.Object, "star-74");
        // Biscuit, spoon and sand dollar all take the middle star's place and are handed over
        // separately, so the backdrop can tell them apart.
        backdrop.m_Biscuit = panel.With(art).Picture("biscuit", middle, -76, 0.8f).SceneObject;
        backdrop.m_Spoon = panel.With(art).Picture("spoon", middle, -76).SceneObject;
        backdrop.m_Dollar = panel.Picture("dollar-74", middle, -76).SceneObject;
        var header = AddLine(panel, "Outro:TruckBuckMax:Header", s_Tray.Y - 38);
        // The till belongs to the header and is hidden with it. Its place is counted from the
        // line's corner at (45, 110): 361 - 45 = 316 and 60 - 148 = -88, which is (361, 22) on the
        // panel.
        AddTill(header.Point("Till", middle - s_Tray.X, 60 - s_Tray.Y));
        phase.m_TruckBuckMaxHeader = header.Object;
        // Takes the same spot as m_Origins, y 346, just below the tray.
        phase.m_TruckBuckMaxDescription = AddLine(panel, "Outro:TruckBuckMax:Description", s_Tray.Max.Y + 4).Object;
        (phase.m_RewardLabel, phase.m_Backdrop, phase.m_RewardCurrencyPrefab) = (panel.Object, backdrop, AddTile());
        // The tiles' node lies beside the panel in the tree, not in it, so scaling the panel
        // leaves the tiles alone. That is why the tray's corner is converted to the coordinates of
        // the outer pane.
        phase.m_RewardCurrencyNode =
            all.Part("Tiles", s_Tray with { X = s_Panel.X + s_Tray.X, Y = s_Panel.Y + s_Tray.Y }).Transform;
        phase.m_CharacterPlace = all.Point("Beside", 220, 790).Transform;
        phase.m_CharacterInfoNode = all.Point("Guests", s_Panel.X + middle, 984).Transform;
        (phase.m_CharactersShowDelayTime, phase.m_ShowNextCharacterIconDelayTime) = (0.1f, 0.1f);
        phase.m_ProcessNextCharacterIconDelayTime = phase.m_ShowNextCharacterIconDelayTime;
        // Both points are on the outer pane: (800, 736) inside the panel near its lower edge, and
        // the panel's upper right corner (1161, 278).
        AddWayOn(phase, all, new Vector2(s_Panel.X + middle, s_Panel.Max.Y - 74), new Vector2(s_Panel.Max.X, s_Panel.Y));

        phase.m_RewardLabelShowDelayTime = 0.1f;
        phase.m_RewardsShowDelayTime = 0.35f;
        phase.m_ShowNextRewardDelayTime = Step;
        phase.m_RewardStartToHideDelayAfterTap = 0;
        phase.m_RewardLabelDelayAfterTap = 0.05f;
        phase.m_EndPhaseDelayTime = 0.3f;
        phase.m_RewardLabelShowScaleUpTime = phase.m_RewardLabelShowScaleDownTime = Step;
        phase.m_RewardShowScaleUpTime = phase.m_RewardShowScaleDownTime = phase.m_RewardHideScaleDownTime = Step;
        phase.m_RewardHideScaleUpTime = Step / 2;
        return phase;
    }

    /// <summary>Adds a line that is hidden while it has no text.</summary>
    private static Pane AddLine(Pane panel, string text, float y)
    {
        // The height of 38 matches the header's offset: it starts at 148 - 38 = 110 and ends where
        // the tray begins.
        var line = panel.Part("Line", new Rect(s_Tray.X, y, s_Tray.Width, 38));
        Pane.Localize(line.Label("", TextStyle.Body.In(Palette.Plum), new Rect(0, 0, s_Tray.Width, 38)), text);
        line.Object.IsActive = false;
        return line;
    }

    /// <summary>Adds a till beside the large sand dollar, and smaller ones that it cannot hold.</summary>
    private void AddTill(Pane foot)
    {
        foot.With(art).Picture("till", -58, -4, 1.6f);
        foot.Picture("icon-dollar", -148, -20, 0.9f);
        foot.Picture("icon-dollar", 92, -48, 0.9f);
        foot.Picture("icon-dollar", 46, -20);
        foot.Picture("icon-dollar", 86, -20);
        foot.Picture("icon-dollar", 122, -18, 0.9f);
    }

    private SceneObject AddTile()
    {
        const float size = 134, gap = 56;
        // The root is 190 wide and the paper 134, which leaves 28 free on either side and keeps
        // neighbouring tiles apart.
        var root = Pane.Template("OutroReward", kit, size + gap, size);
        var paper = root.Part("Tile", new Rect(gap / 2, -4, size, size));
        paper.Fill("tile");
        var icons = paper.Point("Icons", size / 2, size / 2 - 2);
        var tile = root.Object.AddComponent<OutroReward>();
        tile.m_RewardIconsNode = icons.Transform;
        icons.Object.AddComponent<FlyToHUDEmitter>();
        // The icons lie on top of one another at one point. Each is listed with its type, so that
        // OutroReward can pick the one that fits.
        tile.m_RewardIcons = [.. s_Rewards.Select(reward => new OutroRewardIcon
        {
            m_Icon = icons.Picture(reward.Drawing, 0, 0, reward.Scale).SceneObject,
            m_CurrencyType = reward.Currency,
            m_CustomType = reward.Target == FlyToTargetType.Stars ? CustomRewardType.Stars : CustomRewardType.None,
        })];
        tile.m_ItemIcon = icons.LatePicture(new Rect(-48, -48, 96, 96));
        tile.SceneObject.AddComponent<TutorialInteractible>();
        // For its hint.
        paper.Object.AddComponent<TouchArea>();
        tile.m_QuantityLabel = paper.Point("Count", size + 14, size - 26, 1.6f).Pill("0", 0, 0);
        return m_Bundle.Add(root.Object.Name, root.Object);
    }

    private static SceneObject AddOldStar(Pane panel, float x, float y, float size, float angle)
    {
        var old = panel.Point("Old star", x, y);
        // Fades the star's own image and not the whole object, so the tick stays opaque. The tick
        // grows with the star: 56 / 50 = 1.12 at the sides, 74 / 50 = 1.48 in the middle.
        old.Star(0, 0, size, angle: angle).m_Image.Colour = Colour.White.WithAlpha(0.45f);
        old.Picture("tick", 0, 0, size / 50);
        return old.Object;
    }

    /// <summary>
    /// Assigns the targets and fills the prefabs, so anything that adds to them, such as AddJar,
    /// has to come later.
    /// </summary>
    private CollectToHUD AddFlights(Pane sky, CurrencyBar bar)
    {
        var collector = sky.Object.AddComponent<CollectToHUD>();
        collector.flyToTargets = bar.Targets;
        // Energy can fly to the bar but has no icon on the tiles, so it is appended here and not
        // listed in s_Rewards.
        foreach (var (drawing, scale, _, target) in
            s_Rewards.Append(("icon-energy", 2, CurrencyType.kUndefined, FlyToTargetType.Energy)))
        {
            // The target is part of the name, which is also the key in the bundle:
            // OutroFlyingCoin, OutroFlyingGold and so on. Two entries with one target would clash.
            var piece = Pane.Template($"OutroFlying{target}", kit, 0, 0);
            // Pieces fly at 0.56 times the size on the tile: 2 becomes 1.12, and the star's 1.2
            // becomes 0.672.
            piece.Picture(drawing, 0, 0, scale * 0.56f);
            var flight = piece.Object.AddComponent<SimpleFlyToHUDMovementController>();
            (flight.distanceModifier, flight.phase1Time) = (20, 0.3f);
            (flight.phase2Delay, flight.phase2Time) = (0, 0.4f);
            m_Bundle.Add(piece.Object.Name, piece.Object);
            collector.emitPrefabs.Add(new EmitPrefab { targetType = target, emitPrefab = piece.Object });
        }
        return collector;
    }
}
