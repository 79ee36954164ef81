/*
 * Builds the first phase of the outro: groups of stars or other prizes above a card with the
 * result, and an audience behind them. AddStarsPhase makes the scenery first, since each group
 * keeps a reference to it, then one inactive group per kind of level or event, and last the texts
 * on the card. AddGroup, AddStar and AddLanding form a chain in which a StarLook decides drawings,
 * clip names and goals. The texts have an order too: AddStatus starts the list of status nodes
 * that AddPraise extends.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed partial class LevelOutroScene
{
    /// <summary>Distance from the centre to the tips of the drawn star.</summary>
    private const float StarSize = 74;

    /// <summary>Id of the event whose goals pay rosettes.</summary>
    private const int RegattaId = 1;

    /// <summary>Id of the event whose goals are counted in spoons.</summary>
    private const int SupperId = 3;

    /// <summary>
    /// AddGroup's places are indexes into this array. A group with a single prize uses index 1, the
    /// larger and upright one in the middle.
    /// </summary>
    private static readonly (Vector2 Place, float Scale, float Angle)[] s_Stars =
        [(new(560, 232), 1.06f, -13), (new(Middle, 188), 1.2f, 0), (new(1040, 232), 1.06f, 13)];

    /// <summary>
    /// Guests from back to front, each with the first chapter's level that has to be unlocked: the one after their first
    /// visit. Those on the right face left.
    /// </summary>
    private static readonly (int Guest, string Skin, int Level, Vector2 Feet, float Pace)[] s_Audience =
    [
        (3, "", 3, new(164, 770), 0.92f), (1, Colouring.Second, 1, new(1432, 762), 1.12f),
        (1, "", 1, new(318, 870), 1.06f), (2, "", 5, new(1278, 864), 1),
    ];

    private const float GuestScale = 1.24f;

    /// <summary>
    /// For the counts that lie over a star, where the dark contour keeps white digits legible;
    /// AddPearls uses it as well.
    /// </summary>
    private static readonly TextStyle s_OverStar =
        TextStyle.Number with { Colour = Palette.White, Contour = Palette.Ink, Size = 26 };

    private static readonly Rect s_Card = new(450, 716, 700, 250);

    /// <summary>
    /// 716 + 122 = 838. The way to the next star and the words of praise share this height, as one
    /// replaces the other.
    /// </summary>
    private static float OutlookY => s_Card.Y + 122;

    private Phase1 AddStarsPhase(Pane all, OutroBackdrop backdrop)
    {
        var phase = all.Object.AddComponent<Phase1>();
        var scenery = all.Layer("Scenery");
        // The cook, the four guests and the card, shared by all the groups. They have to exist
        // before the first AddGroup call, and their layer is created before those of the stars.
        SceneObject[] others = [.. AddAudience(scenery), scenery.Panel(s_Card).Object];
        var look = new StarLook(kit, "star-74", "outro-filling", "star");
        // Uses all three places, with goals. Its clips are named outro_star_1_clips to
        // outro_star_3_clips.
        var stars = AddGroup(all.Layer("Three stars"), others, look, 0, 1, 2);
        LetEarnOthers(stars);
        // Goals of a bonus restaurant use the same layout.
        stars.m_EpisodeLevel = true;
        var rosettes = AddGroup(all.Layer("Three rosettes"), others, new StarLook(art, "rosette", "rosette-filling", "rosette"), 0, 1, 2);
        rosettes.m_EventTemplateId = RegattaId;
        var spoon = AddGroup(
            all.Layer("One spoon"), others, new StarLook(art, "spoon", "dollar-filling", "spoon", HasGoal: false), 1);
        spoon.m_EventTemplateId = SupperId;
        // The other name for the clips is essential: this star also has index 1, so with the look
        // unchanged it would add a second outro_star_2_clips to the bundle. Unlike the other
        // groups, this one gets neither an event id nor a flag for the kind of level.
        var one = AddGroup(all.Layer("One star"), others, look with { Clips = "one_star", HasGoal = false }, 1);
        LetEarnOthers(one);
        // The van earns no stars.
        var dollar = AddGroup(
            all.Layer("One sand dollar"), others,
            new StarLook(kit, "dollar-74", "dollar-filling", "one_dollar", HasGoal: false), 1);
        dollar.m_CookingLevel = true;
        var biscuit = AddGroup(
            all.Layer("One biscuit"), others, new StarLook(art, "biscuit", "biscuit-empty", "biscuit", HasGoal: false), 1);
        biscuit.m_InfiniteLevel = true;
        phase.m_TruckBucksIcon = kit.SpriteOf("icon-dollar");
        // Holds each group made above; one that is left out would stay inactive without the phase
        // knowing of it.
        phase.m_OutroStarGroups = [stars, rosettes, one, spoon, dollar, biscuit];
        (phase.m_StarShowAfterPimsyDelay, phase.m_StarShowDelayTime, phase.m_StarFillTime) = (0.1f, 0.05f, 0.1f);
        phase.m_StarStartToHideDelayAfterTap = 0;
        phase.m_StarHideDelayTime = 0;
        phase.m_EndPhaseDelayTime = 0.23f;
        phase.m_StarShowScaleUpTime = phase.m_StarShowScaleDownTime = phase.m_StarHideScaleDownTime = Step;
        phase.m_StarHideScaleUpTime = Step / 2;

        AddEarned(phase, all.Point("Earned", Middle, s_Card.Y + 79));
        // Must precede the AddPraise calls below. It assigns m_StatusLabelNodes afresh and would
        // drop the nodes that they append; after all three calls the array has four entries.
        AddStatus(phase, all.Point("Status", Middle, s_Card.Y + 2));
        AddNextStar(phase, all.Point("Next star", Middle, OutlookY));
        // Above the card's right end, at (1150 - 96, 716 - 76) = (1054, 640).
        AddRecord(phase, all.Point("Record", s_Card.Max.X - 96, s_Card.Y - 76));
        backdrop.m_WithAllStars = AddPraise(phase, all.Layer("All stars"));
        // This praise has no fixed text, so the backdrop gets the label itself to fill in. The
        // lookup includes inactive objects and relies on the label that AddPraise has just
        // created.
        backdrop.m_AllStarsLabel = backdrop.m_WithAllStars.FindBelow<Label>(withInactive: true)!;
        backdrop.m_WithAllGoals = AddPraise(phase, all.Layer("All goals"), "Outro:AllGoals");
        // The same object as the backdrop's m_WithAllGoals: both hold the layer.
        phase.m_AllGoalsNode = backdrop.m_WithAllGoals;
        backdrop.m_WithBiscuit = AddPraise(phase, all.Layer("With a biscuit"), "Outro:Biscuits");
        AddWayOn(phase, all, new Vector2(Middle, s_Card.Max.Y - 62), new Vector2(s_Card.Max.X, s_Card.Y));
        // Sooner, a click on them would have to wait.
        phase.m_ContinueButtonShowDelay = phase.m_RetryButtonShowDelay = 0.3f;
        return phase;
    }

    /// <summary>Guests celebrate with Nell; after a lost shift the cook keeps her company, once they have met.</summary>
    private List<SceneObject> AddAudience(Pane layout)
    {
        var cook = Mood(layout, hasStars: false).Point("Cook", Middle - 176, Floor - 14);
        var otis = AddFigure(cook.Point("Figure", 0, 0, 1.05f), build.Get<CookContent>(), "Idle");
        build.Get<GalaCookContent>().Dress(otis.SceneObject);
        // The rule goes on the figure and not on the returned point, so the point itself stays
        // under the control of the groups.
        ShowFrom(otis.SceneObject, chapter: 2, level: 1);
        List<SceneObject> audience = [cook.Object];
        var guests = Mood(layout, hasStars: true);
        foreach (var (guest, skin, level, place, pace) in s_Audience)
        {
            var (feet, figure) = AddGuest(guests, guest, level, place, rugScale: 0.38f, skin);
            // The four paces differ, so guests with the same animation do not move in step.
            figure.TimeScale = pace;
            audience.Add(feet);
        }
        return audience;
    }

    /// <param name="level">Level of the first chapter from which the guest comes.</param>
    /// <param name="skin">Skin of somebody who resembles the guest; "" for the guest, in the chosen outfit.</param>
    private (SceneObject Feet, SkeletonGraphic Figure) AddGuest(
        Pane layout, int guest, int level, Vector2 place, float rugScale, string skin = "")
    {
        var feet = layout.Point($"Guest {guest}", place.X, place.Y);
        var all = feet.Point("On a rug", 0, 0);
        // The rule covers rug and figure together but spares the feet, which the caller receives.
        ShowFrom(all.Object, chapter: 1, level);
        AddRug(all.With(art).Point("Rug", 0, 0, rugScale));
        var body = all.Point("Figure", 0, 0);
        // A negative x scale mirrors the figure, so it looks towards the middle from either side:
        // 1.24 on the left, -1.24 on the right. The rug is a sibling and keeps its direction.
        body.Transform.LocalScale = new Vector3(place.X < Middle ? GuestScale : -GuestScale, GuestScale, 1);
        var who = build.Get<GuestContent>(one => one.Id == guest);
        var figure = AddFigure(body, who, "Rejoicing");
        figure.InitialSkin = skin;
        // Dress applies the chosen outfit, which is meant for the guest alone; a lookalike keeps
        // the skin set above.
        if (skin.Length == 0)
            who.Dress(figure.SceneObject);
        return (feet.Object, figure);
    }

    private static void ShowFrom(SceneObject shown, int chapter, int level)
    {
        var rule = shown.AddComponent<VisibleFromLevel>();
        (rule.m_ChapterId, rule.m_LevelId) = (chapter, level);
    }

    private OutroStarsGroup AddGroup(Pane layout, SceneObject[] others, StarLook look, params int[] places)
    {
        var group = layout.Object.AddComponent<OutroStarsGroup>();
        group.m_OtherObjectsToScaleIn = others;
        // The stars keep the order of the places, so with a single place m_Stars has one entry,
        // though its object is called "Star 2".
        group.m_Stars = [.. places.Select(place => AddStar(layout, place, look))];
        // A new group is hidden until it is chosen; otherwise all the groups would show at the
        // same spots.
        layout.Object.IsActive = false;
        return group;
    }

    /// <summary>Replaces these stars by the other things that goals can earn.</summary>
    private void LetEarnOthers(OutroStarsGroup stars)
    {
        // The name has to match the drawing of the group's look, so this suits looks with
        // "star-74" and no others. The stars must already exist, as their fillings are collected
        // next.
        var setter = m_Goals.Replace(stars.SceneObject, "star-74");
        setter.m_Star2Images = [.. stars.m_Stars.Select(static star => star.m_Filling)];
        m_Goals.Marks.m_NeighborhoodStar2Sprites = [art.SpriteOf("mark-filling")];
    }

    private SingleStar AddStar(Pane layout, int index, StarLook look)
    {
        // Place belongs to the root, scale and tilt to the body. Goal, tick, pearls and reward
        // hang on the root and so stay upright and at their own size.
        var (place, scale, angle) = s_Stars[index];
        var root = layout.Point($"Star {index + 1}", place.X, place.Y);
        var star = root.Object.AddComponent<SingleStar>();
        var body = root.Point("Body", 0, 0, scale);
        // s_Stars counts angles in the opposite direction to LocalAngles: the left star's -13
        // becomes 13.
        body.Transform.LocalAngles = new Vector3(0, 0, -angle);
        var empty = body.Point("Empty", 0, 0);
        empty.With(look.Art).Picture($"{look.Won}-empty", 0, 0);
        // Fillings come from the scene's own artwork whatever look.Art is; a new look has to have
        // its filling drawn there. The fill starts at the bottom, so the drawing rises as the
        // amount grows.
        star.m_Filling = empty.With(art).Picture(look.Filling, 0, 0);
        (star.m_Filling.Mode, star.m_Filling.FillOrigin) = (ImageMode.Filled, Side.Bottom);
        // Keeps an almost full star distinct from an earned one.
        star.m_Filling.Colour = Colour.White.WithAlpha(0.45f);
        var old = body.Point("Old", 0, 0);
        old.With(look.Art).Picture(look.Won, 0, 0);
        (star.m_UnearnedNode, star.m_EarnedNode) = (empty.Object, old.Object);
        // The landing time is turned into milliseconds, the unit of the clips. Look and index
        // together keep the name unique, as in outro_rosette_3_clips.
        star.m_Celebration =
            AddLanding(
            body.Point("New", 0, 0), look, star.m_LandingTime * 1000, $"outro_{look.Clips}_{index + 1}_clips");

        // Just below the lower tips. The root is not scaled, so the star's scale has to be
        // included: 74 * 1.06 * 1.03 is about 81 for the outer stars, 74 * 1.2 * 1.03 about 91 for
        // the middle one.
        var foot = StarSize * scale * 1.03f;
        // Without a goal, m_GoalCountText, m_GoalIcon and m_PlaceOfPromise are left unset, so code
        // that reads them has to allow for that. The tick below takes the same place as the goal.
        if (look.HasGoal)
        {
            var goal = root.Point("Goal", 0, foot);
            star.m_GoalCountText = AddPoints(goal.Tag("tag-paper", 0, 0), 30, TextStyle.Number);
            star.m_GoalIcon = goal.Object;
            star.m_PlaceOfPromise = root.Point("Place of promise", 122, foot).Transform;
        }
        var check = root.Point("Check", 0, foot);
        check.Picture("tick", 0, 0, 1.5f);
        star.m_Checkmark = check.Object;
        AddPearls(star, root);
        AddReward(star, root);
        return star;
    }

    private static void AddReward(SingleStar star, Pane root)
    {
        // Left of the star's centre, opposite the pearls, so both can show at once. Number and
        // icon share one object, m_GoalReward.
        var reward = root.Point("Reward", -96, -66);
        star.m_GoalRewardIcon = reward.LatePicture(new Rect(10, -18, 36, 36));
        star.m_GoalRewardCountText = reward.Label("+20", s_OverStar, new Rect(-50, -22, 56, 44));
        star.m_GoalReward = reward.Object;
    }

    /// <summary>The star drops from above, large and tilted; sparks fly on impact. Then it gleams.</summary>
    /// <param name="hit">Milliseconds until the impact.</param>
    private Animator AddLanding(Pane root, StarLook look, float hit, string name)
    {
        const int sparkCount = 12;
        var light = root.Light(new Rect(-120, -120, 240, 240)).Object;
        var sparks = root.With(art).Point("Sparks", 0, 0);
        sparks.Object.AddComponent<CanvasGroup>();
        for (var i = 0; i < sparkCount; i++)
        {
            // Spreads the sparks evenly, 30 degrees apart, on a circle of radius 112. The half
            // step keeps them off the vertical: spark 0 points 15 degrees to the right of straight
            // up and lies at about (29, -108), turned by the same 15 degrees. Large and small ones
            // alternate.
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / sparkCount);
            sparks.Picture(
                "outro-spark", sine * 112, -cosine * 112, i % 2 == 0 ? 0.8f : 0.55f, 360 * (i + 0.5f) / sparkCount);
        }
        var star = root.With(look.Art).Picture(look.Won, 0, 0).SceneObject;
        var (left, right) = (Gleam("Left", -62, -50), Gleam("Right", 66, 34));
        // Everything is timed from the impact: the star shrinks until then, overshoots to 0.9 and
        // 1.06 and settles 200 ms later, while light and sparks take 480 ms. The sparks' keys at
        // hit - 1 and hit make them appear at a stroke; without the first they would fade in
        // during the fall.
        var intro = new ClipDraft(root.Object)
            .Scale(star, (0, 2.1f), (hit, 0.9f, Ease.InQuadratic), (hit + 90, 1.06f), (hit + 200, 1))
            .Turn(star, (0, -35), (hit, 4, Ease.InQuadratic), (hit + 200, 0))
            .Fade(star, (0, 0), (hit / 2, 1))
            .Scale(light, (0, 0), (hit, 0.4f), (hit + 120, 1.4f), (hit + 480, 1))
            .Scale(sparks.Object, (0, 0.5f), (hit, 0.6f), (hit + 480, 1.45f, Ease.OutCubic))
            .Fade(sparks.Object, (0, 0), (hit - 1, 0), (hit, 1), (hit + 260, 1), (hit + 480, 0))
            .Scale(left, (0, 0)).Scale(right, (0, 0));
        // Starts from the values the intro ends with, so the change between the clips does not
        // show: star at 1 and upright, light at 1, sparks invisible, gleams at 0. Each track also
        // returns to its first value by 2000 ms, so the repeat is seamless. The gleams take turns,
        // the left one until 700 ms, the right one from 900 to 1600.
        var loop = new ClipDraft(root.Object)
            .Scale(star, (0, 1), (1000, 1.04f), (2000, 1))
            .Turn(star, (0, 0))
            .Fade(star, (0, 1))
            .Scale(light, (0, 1), (1000, 1.12f), (2000, 1))
            .Fade(sparks.Object, (0, 0))
            .Scale(left, (0, 0), (300, 0.7f), (700, 0))
            .Scale(right, (0, 0), (900, 0), (1200, 0.5f), (1600, 0));
        var animator = root.Object.AddComponent<Animator>();
        // The intro plays once and passes on to the loop at its end. Both names come from
        // SingleStar, so the states match the constants defined there.
        animator.Data = m_Bundle.Add(name, new AnimatorData()
            .AddState(SingleStar.IntroState, intro.Finish())
            .AddState(SingleStar.LoopState, loop.Finish(), loops: true)
            .AtEnd(SingleStar.IntroState, SingleStar.LoopState));
        return animator;

        // Created at scale 0, so a gleam is invisible until the loop enlarges it.
        SceneObject Gleam(string side, float x, float y)
        {
            var gleam = root.Point(side, x, y, 0);
            gleam.Picture("gleam", 0, 0);
            return gleam.Object;
        }
    }

    /// <summary>Adds the icon of the level's points and a number to a line.</summary>
    private Label AddPoints(Pane line, float iconSize, TextStyle style)
    {
        // The icon is centred in its square slot and scaled from a base of 48: a size of 30 gives
        // 0.625, a size of 60 gives 1.25.
        var icon =
            line.Slot("Icon", iconSize, iconSize).Picture("icon-coin", iconSize / 2, iconSize / 2, iconSize / 48);
        icon.KeepsAspect = true;
        // The view gets the icon together with the scene's goal icons, so the drawing can follow
        // the level's kind of points and the coin is just the start.
        var view = line.Object.AddComponent<WinConditionView>();
        (view.m_ConditionIcons, view.m_ConditionDisplays) = ([icon], LevelIntroScene.GoalIcons(kit));
        return line.Write("45", style);
    }

    /// <summary>Adds the earned points. The game finally shows them at 0.7 times this size.</summary>
    private void AddEarned(Phase1 phase, Pane node)
    {
        // At the final 0.7 the line's 900 become 630, which fits into the card's 700, and the
        // digits go from 58 to about 41.
        var line = node.Part("Points", new Rect(-450, -36, 900, 72));
        line.Line(gap: 14);
        (phase.m_EarnNode, phase.m_EarnCountLabel) =
            (node.Object, AddPoints(line, 60, TextStyle.Number with { Size = 58 }));
        phase.m_BonusLabel = line.Write("incl. +10%", TextStyle.Body.In(Palette.Plum) with { Size = 30 });
        phase.m_EarnLabelShowAfterPimsyDelay = 0.3f;
        phase.m_EarnLabelDelayShowTime = 0;
        phase.m_EarnLabelDelayAfterTap = 0;
        phase.m_EarnLabelShowScaleUpTime = phase.m_EarnLabelShowScaleDownTime = Step;
        phase.m_EarnLabelHideScaleDownTime = Step;
        phase.m_EarnLabelHideScaleUpTime = Step / 2;
    }

    private static void AddStatus(Phase1 phase, Pane node)
    {
        // Praise and kitchen fill the same rectangle with a ribbon each, so they are alternatives.
        // All three variants lie below one node, which alone is animated as the status.
        var praise = node.Part("Praise", new Rect(-290, -36, 580, 72));
        var comfort = node.Part("Comfort", new Rect(-290, -4, 580, 0));
        phase.m_PraiseLabel = praise.Ribbon("Well done!", top: 0);
        Pane.Localize(comfort.Title("Keep at it!", Tone.Grape, 380), "Outro:NiceTry");
        var kitchen = node.Part("Kitchen", new Rect(-290, -36, 580, 72));
        (phase.m_TruckResults, phase.m_TruckResultsLabel) =
            (kitchen.Object, kitchen.Ribbon("The kitchen is closed!", top: 0));
        phase.m_StatusLabelNodes = [node.Object];
        phase.m_AwesomeLabel = praise.Object;
        phase.m_NiceTryLabel = comfort.Object;
        (phase.m_StatusLabelDelayAfterStarShow, phase.m_StatusLabelDelayAfterTap) = (0.1f, 0);
        phase.m_StatusLabelShowScaleUpTime = phase.m_StatusLabelShowScaleDownTime = Step;
        phase.m_StatusLabelHideScaleDownTime = Step;
        phase.m_StatusLabelHideScaleUpTime = Step / 2;
    }

    /// <summary>Shown in place of the next star's text; appears and disappears with the status.</summary>
    private static SceneObject AddPraise(Phase1 phase, Pane layer, string text = "")
    {
        // Two objects with separate tasks: the words join the status nodes and move with them,
        // while the returned layer lets the caller switch this praise on or off as a whole.
        var node = layer.Point("Words", Middle, OutlookY + 6);
        var label = AddOutlook(node);
        // An empty text leaves the label blank for the caller to fill.
        if (text.Length > 0)
            Pane.Localize(label, text);
        phase.m_StatusLabelNodes = [.. phase.m_StatusLabelNodes, node.Object];
        return layer.Object;
    }

    /// <summary>
    /// The top edge is fixed at -18, so a greater height adds room below: 36 is centred on the
    /// node, 68 reaches down to 50.
    /// </summary>
    private static Label AddOutlook(Pane node, float height = 36) =>
        node.Label("", TextStyle.Body.In(Palette.Plum) with { Size = 26 }, new Rect(-320, -18, 640, height));

    /// <summary>Points for the leaderboard of an event. Flames show the bonus for consecutive events.</summary>
    private void AddRecord(Phase1 phase, Pane node)
    {
        var plate = node.Part("Plate", new Rect(-84, -32, 168, 96));
        plate.Fill("card");
        phase.m_HighScoreNode = node.Object;
        Pane.Localize(
            plate.Label("New record!", TextStyle.Caption.Centred, new Rect(10, 8, 148, 34)), "Outro:NewRecord");
        phase.m_LeaderboardHighScoreLabel = plate.Label("1234", TextStyle.Number, new Rect(10, 40, 148, 40));
        var bonus = node.Part("Streak", new Rect(-84, -78, 168, 42)).With(art);
        bonus.With(kit).Fill("chip");
        var streak = bonus.Object.AddComponent<StreakBonusReward>();
        // Entry n - 1 shows n flames, at x 18, 40 and 62, so one entry is picked and the others
        // stay hidden. The percentage starts at x 74, to the right of the third flame's centre.
        streak.m_StreakImages = [.. Enumerable.Range(1, 3).Select(count =>
        {
            var flames = bonus.Point($"{count} in a row", 0, 20);
            for (var i = 0; i < count; i++)
                flames.Picture("streak-flame", 18 + i * 22, 0, 0.4f);
            return flames.Object;
        })];
        streak.m_StreakPercentLabel = bonus.Label("+5%", TextStyle.Caption, new Rect(74, 2, 74, 36));
        (phase.m_HighScoreDelayAfterStarShow, phase.m_HighScoreDelayAfterTap) = (0.3f, 0);
        phase.m_HighScoreShowScaleUpTime = phase.m_HighScoreShowScaleDownTime = Step;
        (phase.m_HighScoreHideScaleUpTime, phase.m_HighScoreHideScaleDownTime) = (Step / 2, Step);
        // Hidden at first, with plate and streak below it, since a shift need not bring a record.
        node.Object.IsActive = false;
    }

    private static void AddNextStar(Phase1 phase, Pane node)
    {
        phase.m_EarnToNextStarNode = node.Object;
        // There is room for a second line below.
        phase.m_EarnToNextStarLabel = AddOutlook(node, height: 68);
        // Top alignment keeps the first line at the same height whether or not a second one
        // follows.
        phase.m_EarnToNextStarLabel.Block.Vertical = VerticalAlignment.Top;
        (phase.m_EarnToNextStarLabelDelayAfterStarShow, phase.m_EarnToNextStarLabelDelayAfterTap) = (0.2f, 0);
        phase.m_EarnToNextStarLabelShowScaleUpTime = phase.m_EarnToNextStarLabelShowScaleDownTime = Step;
        (phase.m_EarnToNextStarLabelHideScaleUpTime, phase.m_EarnToNextStarLabelHideScaleDownTime) = (Step / 2, Step);
    }

    /// <param name="Won">Drawing of an earned star; with "-empty" it names that of a missed one.</param>
    /// <param name="Filling">Drawing that rises inside the empty star, half transparent.</param>
    /// <param name="Clips">Part of the clip names.</param>
    private sealed record StarLook(Artwork Art, string Won, string Filling, string Clips, bool HasGoal = true);
}
