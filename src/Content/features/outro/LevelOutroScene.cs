/*
 * Builds the scene with the result of a shift, and the two characters who can appear in it. Add is
 * the entry: it stores the characters as templates in bundles, then lays out backdrop, stage,
 * currency bar and flights on one screen and registers the scene once it is wired. The stars phase
 * and the rewards phase stand on the same stage and get the same character parent, currency bar
 * and collector. Mood gathers the layers for each outcome in two lists, which Add copies to the
 * backdrop, so those layers have to be made before the copy.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Result of a shift over the dimmed venue: first the stars, then the rewards. Nell stays for both.</summary>
internal sealed partial class LevelOutroScene(ContentBuild build, Artwork kit, Artwork art)
{
    /// <summary>Seconds for growing, and for shrinking back.</summary>
    private const float Step = 0.15f;

    /// <summary>
    /// Horizontal position of both the character's point and the rug; they stay aligned because
    /// they share it.
    /// </summary>
    private const float Middle = 800;

    /// <summary>Ground on which Nell stands below the stars.</summary>
    private const float Floor = 674;

    private readonly BundleDraft m_Bundle = build.Bundle(Phase.kOutroScreenAssetBundle);
    private readonly GoalPictures m_Goals = new(build.Bundle(Phase.kOutroScreenAssetBundle), "outro_goal", kit, art);
    private readonly List<SceneObject> m_WithStars = [], m_WithoutStars = [];

    public void Add()
    {
        AddNell();
        AddDigger();
        var screen = Pane.Screen(ScenePaths.kLevelOutro.name!, kit);
        var backdrop = AddBackdrop(screen.Layer("Backdrop"));
        var stage = screen.Middle("Stage", screen.Size.X, screen.Size.Y);
        var first = stage.Layer("Stars");
        var stars = AddStarsPhase(first, backdrop);
        var rewards = AddRewardsPhase(stage.Layer("Rewards"), backdrop);
        (backdrop.m_WithStars, backdrop.m_WithoutStars) = ([.. m_WithStars], [.. m_WithoutStars]);

        var nell = stage.Point("Character", Middle, Floor);
        var wings = screen.Point("Wings", 0, 0);
        // The negative offset puts the point 300 beyond the left edge, at half height, so a
        // character sent there leaves the screen.
        wings.Hang(new Vector2(0, 0.5f), new Vector2(-300, 0));
        var top = screen.Layer("Top");
        var bar = new CurrencyBar(
            top,
            [
                // In the order of the tiles below.
                StaticCurrencyHud.Coins, StaticCurrencyHud.TruckBucks, StaticCurrencyHud.Gems, StaticCurrencyHud.Stars,
                StaticCurrencyHud.Energy, StaticCurrencyHud.Episode,
            ]);
        // The bar starts hidden. AddCounters gives its root to both phases, along with the offsets
        // for sliding it in and out.
        top.Object.IsActive = false;
        var collector = AddFlights(screen.Layer("Flights"), bar);
        AddJar(stars, first, collector);
        // Index counts from zero, so the stars get play order 1 and the rewards 2. Both phases
        // start inactive and have to be switched on when their turn comes.
        foreach (var (i, phase) in new Phase[] { stars, rewards }.Index())
        {
            (phase.m_PlayOrder, phase.m_CollectToHud) = (i + 1, collector);
            (phase.m_CharacterParent, phase.m_OffscreenDestTransform) = (nell.Transform, wings.Transform);
            AddCounters(phase, top, bar);
            phase.SceneObject.IsActive = false;
        }
        build.Bundle(ScenePaths.kLevelOutro.bundle!).AddScene(screen.Object.Name, screen.Object);
    }

    private void AddNell()
    {
        var root = Pane.Template(Phase.kCharacterTemplate, kit, 0, 0);
        // Even when she jumps in her tallest hat, the goal of the middle star stays visible.
        var figure = AddFigure(root.Point("Nell", 0, 0, 1.04f), build.Get<NellContent>(), "Idle1");
        figure.SceneObject.AddComponent<ManualAvatarEquipsComponent>();
        var nell = root.Object.AddComponent<LevelOutroCharacter>();
        (nell.m_OnscreenDest1X, nell.m_OnscreenDest1XTime, nell.m_OnscreenDest2XTime) = (24, 0.2f, Step);
        (nell.m_OffscreenXTime, nell.m_AnimNameIdle) = (0.2f, NellMovements.Cheering);
        // These names come from the controller's own lookup by state, so they follow it when a
        // movement is renamed there. The skeleton has to contain them.
        nell.m_AnimNameWaitForResults = NameOf(LevelOutroController.OutroPimsyState.WaitForResults);
        nell.m_AnimNameWaitForRewards = NellMovements.Presenting;
        nell.m_AnimNameShrug = NameOf(LevelOutroController.OutroPimsyState.Shrugs);
        nell.m_AnimNameGot1Star = NameOf(LevelOutroController.OutroPimsyState.Got1Star);
        nell.m_AnimNameGot2Stars = NameOf(LevelOutroController.OutroPimsyState.Got2Stars);
        nell.m_AnimNameGotAllStars = NameOf(LevelOutroController.OutroPimsyState.GotAllStars);
        m_Bundle.Add(root.Object.Name, root.Object);

        static string NameOf(LevelOutroController.OutroPimsyState state) =>
            LevelOutroController.GetCinematicPimsyAnimNameForPimsyState(state);
    }

    /// <summary>In quick play Finn stands there, waiting for the biscuits.</summary>
    private void AddDigger()
    {
        var root = Pane.Template("LevelOutroVovadaz", kit, 0, 0);
        AddFigure(root.Point("Finn", 0, -22, 1.16f), build.Get<DiggerContent>(), DiggerContent.Rest);
        var finn = root.Object.AddComponent<LevelOutroCharacter>();
        (finn.m_OnscreenDest1X, finn.m_OnscreenDest1XTime, finn.m_OnscreenDest2XTime) = (24, 0.2f, Step);
        (finn.m_OffscreenXTime, finn.m_AnimNameIdle) = (0.2f, DiggerContent.Rest);
        (finn.m_AnimNameShrug, finn.m_AnimNameGotAllStars) = ("Shrug", "Hooray");
        // Stored under the bundle name of DiggerContent, not the outro's as Nell's template is, so
        // it has to be looked up there.
        build.Bundle(DiggerContent.Bundle).Add(root.Object.Name, root.Object);
    }

    /// <summary>
    /// The movement loops from the start. Rays are off so that the figure doesn't catch taps meant
    /// for something behind it.
    /// </summary>
    private static SkeletonGraphic AddFigure(Pane feet, PersonContent who, string movement)
    {
        var figure = feet.Object.AddComponent<SkeletonGraphic>();
        figure.Data = who.Skeleton;
        (figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) = (movement, true, false);
        return figure;
    }

    private OutroBackdrop AddBackdrop(Pane all)
    {
        var backdrop = all.Object.AddComponent<OutroBackdrop>();
        backdrop.m_Group = all.Object.AddComponent<CanvasGroup>();
        // Starts fully transparent; m_Group is the handle for fading the backdrop in together with
        // the layers below it.
        backdrop.m_Group.Alpha = 0;
        all.Object.AddComponent<TouchArea>();
        // Both outcomes are built in full, and the two lists tell which layers belong to which.
        // The screen was made with the kit, so With(art) is needed to reach the outro's own
        // pictures.
        AddFeast(Mood(all.With(art), hasStars: true));
        var evening = Mood(all.With(art), hasStars: false);
        evening.Fill("outro-evening");
        evening.Middle("Light", 0, 0).Picture("outro-light", 0, 20, 1.1f).Colour = Palette.Sky.WithAlpha(0.5f);
        backdrop.m_Rug = AddRug(all.With(art).Middle("Floor", all.Size.X, all.Size.Y).Point("Rug", Middle, Floor - 4));
        return backdrop;
    }

    /// <summary>
    /// The shadow at the bottom serves both outcomes, while hem and rug exist once for each, in
    /// different colours. The hems are made before the rugs so that a rug lies on top of its hem.
    /// </summary>
    private Transform AddRug(Pane rug)
    {
        rug.Picture("outro-rug-hem", 0, 8).Colour = Palette.Ink.WithAlpha(0.2f);
        Mood(rug, hasStars: true).Picture("outro-rug-hem", 0, 0).Colour = Palette.Teal;
        Mood(rug, hasStars: false).Picture("outro-rug-hem", 0, 0).Colour = Colour.Parse("#6D7FA8");
        Mood(rug, hasStars: true).Picture("outro-rug", 0, 0);
        Mood(rug, hasStars: false).Picture("outro-rug", 0, 0).Colour = Colour.Parse("#B9B4D6");
        return rug.Transform;
    }

    /// <summary>Layer that is visible only after a shift with stars, or only after one without.</summary>
    private Pane Mood(Pane parent, bool hasStars)
    {
        // Each call makes a new layer, even for the same parent: AddRug gets two of each name. The
        // lists therefore keep the objects themselves, as a name wouldn't tell them apart.
        var layer = parent.Layer(hasStars ? "Feast" : "Evening");
        (hasStars ? m_WithStars : m_WithoutStars).Add(layer.Object);
        return layer;
    }

    /// <summary>A wheel of light turns and confetti falls in an endless loop, made of two alternating layers.</summary>
    private void AddFeast(Pane feast)
    {
        // Rays stand 360 / 18 = 20 degrees apart, so 3 steps turn the wheel by 60 degrees in one
        // period. A whole number of steps ends on the picture it began with, which hides the
        // restart of the loop.
        const int rays = 18, turns = 3;
        const float fall = 1400, period = 12000;
        feast.Fill("outro-feast");
        var middle = feast.Middle("Middle", 0, 0);
        var wheel = middle.Point("Wheel", 0, -280, 1.1f);
        for (var i = 0; i < rays; i++)
            wheel.Picture("outro-ray", 0, 0, angle: i * 360f / rays);
        middle.Picture("outro-light", 0, -60);
        middle.Picture("outro-light", 0, -280, 0.4f);
        var rain = middle.With(kit).Point("Rain", 0, 0);
        // The layers start at -700 and -2100 and together cover -2100 to 700. After a fall of 1400
        // the upper one lies where the lower one began, so the restart goes unseen as long as both
        // look alike.
        foreach (var top in (float[])[-fall / 2, -fall * 3 / 2])
        {
            foreach (var (i, paper) in rain.Confetti(new Rect(-1200, top, 2400, fall), 70).Object.Children.Index())
            {
                // The values depend only on the index, so papers with equal indices in the two
                // layers sway alike. Paper 5, for example, gets period 2 + 2 = 4 and phase 1.85.
                var sway = paper.AddComponent<Sway>();
                (sway.m_Reach, sway.m_Tilt, sway.m_Period, sway.m_Phase) =
                    (new Vector2(16, 3), 70, 2 + i % 3, i * 0.37f);
                // Gives four sizes from 1.2 to 1.8; paper 5 gets 1.2 + 1 * 0.2 = 1.4.
                paper.Transform.LocalScale = new Vector3(1.2f + i % 4 * 0.2f);
            }
        }
        // Linear easing keeps the speed the same on both sides of the restart. Pane.Unit converts
        // the distance from pane to scene units, where down is negative.
        var clip = new ClipDraft(feast.Object)
            .Turn(wheel.Object, (0, 0), (period, -turns * 360f / rays, Ease.Linear))
            .Move(rain.Object, (0, Vector2.Zero), (period, new Vector2(0, -fall * Pane.Unit), Ease.Linear));
        feast.Object.AddComponent<Animator>().Data =
            m_Bundle.Add("outro_feast_clips", new AnimatorData().AddState("Loop", clip.Finish(), loops: true));
    }

    private static void AddCounters(Phase phase, Pane top, CurrencyBar bar)
    {
        // Offsets of the bar from its place: 110 away, and 10 past it on the other side. Showing
        // runs from the first through the second to rest, and hiding goes back the same way.
        var (away, beyond) = (new Vector2(0, 110 * Pane.Unit), new Vector2(0, -10 * Pane.Unit));
        phase.m_CurrencyHUDRoot = top.Transform;
        phase.m_CurrencyHUDMeters =
        [
            // Visible only after a new star, which may bring energy.
            Meter(StaticCurrencyHud.Energy),
            Meter(StaticCurrencyHud.Coins), Meter(StaticCurrencyHud.TruckBucks), Meter(StaticCurrencyHud.Gems),
            Meter(StaticCurrencyHud.Episode),
        ];
        phase.m_StarHUD = Meter(StaticCurrencyHud.Stars);
        phase.m_CurrencyHUDRootShowOffsetStart = phase.m_CurrencyHUDRootHideOffsetEnd = away;
        phase.m_CurrencyHUDRootShowOffsetMid = phase.m_CurrencyHUDRootHideOffsetMid = beyond;
        // The long leg between 110 and -10 takes 0.3 seconds, the short one between -10 and rest
        // 0.15.
        phase.m_CurrencyHUDYShowMidMoveTime = phase.m_CurrencyHUDYHideEndMoveTime = 2 * Step;
        phase.m_CurrencyHUDYShowEndMoveTime = phase.m_CurrencyHUDYHideMidMoveTime = Step;

        // Finds a tile by name, so a currency has to be in the list given to CurrencyBar in Add
        // before it can be used here.
        SceneObject Meter(string name) => bar.Hud.SceneObject.FindChild(name)!;
    }

    /// <summary>Line that asks for a tap, or up to three buttons in its place and another in the corner.</summary>
    private static void AddWayOn(Phase phase, Pane all, Vector2 middle, Vector2 corner)
    {
        phase.m_CloseButton = all.RoundButton(Tone.Coral, "icon-close", corner.X - 4, corner.Y + 8, 28);
        phase.m_CloseButton.SceneObject.IsActive = false;
        var way = all.Point("Way on", middle.X, middle.Y);
        var tap = way.Label("", TextStyle.Headline.In(Palette.Plum), new Rect(-290, -26, 580, 52));
        (phase.m_TapToContinueLabel, tap.SceneObject.Name) = (tap, "Tap to continue");
        tap.SceneObject.AddComponent<Sway>().m_Reach = new Vector2(0, 2);
        // The buttons form two rows with gaps of 10. Without building, left ends at -144, upgrades
        // run from -134 to 66 and right starts at 76. With building, the edges are -332 to -84,
        // -74 to 102 and 112 to 332. Continue and town share the left place, retry and next the
        // right one, so only one of each pair may show at a time.
        Rect left = new(-324, -32, 180, 64), right = new(76, -37, 248, 74);
        phase.m_BuildButton = way.GreenButton("Continue", new Rect(-332, -37, 248, 74));
        phase.m_UpgradesButton = way.TealButton("Continue", new Rect(-134, -32, 200, 64));
        phase.m_UpgradesAfterBuildingButton = way.TealButton("Continue", new Rect(-74, -32, 176, 64));
        phase.m_ContinueButton = way.TealButton("Continue", left);
        phase.m_TownButton = way.TealButton("Continue", left);
        (phase.m_RetryButton, phase.m_RetryPriceLabel) = way.BuyButton(Tone.Green, "Try again", "5", right);
        phase.m_NextButton = way.GreenButton("Next", right);
        phase.m_NextAfterBuildingButton = way.TealButton("Next", new Rect(112, -32, 220, 64));
        Add(tap, "Outro:TapToContinue");
        Add(phase.m_UpgradesButton, "VenueStore:Open");
        Add(phase.m_UpgradesAfterBuildingButton, "VenueStore:Open");
        Add(phase.m_TownButton, "Outro:ToTown");
        Add(phase.m_ContinueButton, "Outro:Continue");
        Add(phase.m_RetryButton, "Outro:Retry");
        // These three get no text key here; the phase holds their labels instead, so their words
        // can be set later.
        phase.m_BuildLabel = HideAndFindLabel(phase.m_BuildButton);
        phase.m_NextLabel = HideAndFindLabel(phase.m_NextButton);
        phase.m_NextAfterBuildingLabel = HideAndFindLabel(phase.m_NextAfterBuildingButton);

        // The parts appear staggered: the continue button after 0.1 seconds, the retry button
        // after 0.2 and the line after 0.3.
        phase.m_TapToContinueShowDelay = 0.3f;
        phase.m_ContinueButtonShowDelay = 0.1f;
        phase.m_RetryButtonShowDelay = 0.2f;
        phase.m_TapToContinueDelayAfterTap = phase.m_ContinueButtonDelayAfterTap = phase.m_RetryButtonDelayAfterTap = 0;
        // Showing grows for 0.15 seconds and settles for 0.15; hiding swells for only 0.075 before
        // it shrinks for 0.15.
        phase.m_TapToContinueShowScaleUpTime = phase.m_TapToContinueShowScaleDownTime = Step;
        phase.m_ContinueButtonShowScaleUpTime = phase.m_ContinueButtonShowScaleDownTime = Step;
        phase.m_RetryButtonShowScaleUpTime = phase.m_RetryButtonShowScaleDownTime = Step;
        (phase.m_TapToContinueHideScaleUpTime, phase.m_TapToContinueHideScaleDownTime) = (Step / 2, Step);
        (phase.m_ContinueButtonHideScaleUpTime, phase.m_ContinueButtonHideScaleDownTime) = (Step / 2, Step);
        (phase.m_RetryButtonHideScaleUpTime, phase.m_RetryButtonHideScaleDownTime) = (Step / 2, Step);

        // What passes through here starts hidden, so the phase has to switch on whatever fits the
        // result.
        static void Add(Component part, string text)
        {
            Pane.Localize(part, text);
            part.SceneObject.IsActive = false;
        }

        static Label HideAndFindLabel(Button button)
        {
            // The button is already off when its label is sought, so the search has to include
            // inactive objects.
            button.SceneObject.IsActive = false;
            return button.SceneObject.FindBelow<Label>(withInactive: true)!;
        }
    }
}
