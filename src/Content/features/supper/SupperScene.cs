/*
 * Composes the club's main screen and connects it to two behaviours on the same object:
 * VVEEventHomeModal answers the general buttons, and VVELevelSelectModal gets the tables, the
 * figures and the level panel. Add builds from back to front, since what is added later is drawn
 * over what came before: backdrop, stage, tables, buttons, counters, tint, panel. Positions are in
 * pane units, with y growing downwards. The finished screen is stored as a scene at the end.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Glasshouse at night: a stage, and a path with six tables, two of them large.</summary>
internal sealed class SupperScene(ContentBuild build, BundleDraft bundle, Artwork art)
{
    /// <summary>
    /// Top of the row of tables on the stage. Table positions are given for the stage, so AddTables
    /// subtracts this from each y.
    /// </summary>
    private const float RowTop = 560;

    /// <summary>Positions of the tables; the large ones are milestones.</summary>
    private static readonly Vector2[] s_Tables =
        [new(130, 800), new(336, 900), new(620, 866), new(896, 900), new(1102, 800), new(1380, 866)];

    public void Add()
    {
        var path = ScenePaths.kVVEEventLevelSelectModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        screen.Object.AddComponent<TouchArea>();
        var home = screen.Object.AddComponent<VVEEventHomeModal>();
        // Finds the set by the name under which SupperContent registered it, so that registration
        // has to come first.
        home.m_VVEAssetRequirements = build.AssetSets.Find("VVEEventAssetRequirements");
        var modal = screen.Object.AddComponent<VVELevelSelectModal>();
        screen.With(art).Layer("Night").Fill("club-backdrop");
        var stage = screen.Middle("Stage", screen.Size.X, screen.Size.Y);
        AddPeople(stage, modal);
        AddTables(stage, modal);
        AddButtons(screen, home, modal);
        var balances = screen.Part("Counters", new Rect(0, 0, 470, 100));
        balances.MoveSkip(0, 73);
        var counters = new CurrencyBar(
            balances, [StaticCurrencyHud.Energy, StaticCurrencyHud.Gems], offersRefill: true,
            refill: plus => plus.Clicked.Calls(home, h => h.OnAddEnergyButtonClicked));
        var tint = screen.Layer("Tint");
        // The tint is made after stage, buttons and counters but before the panel, so it darkens
        // the former and not the latter. It stays inactive until the modal shows it.
        modal.m_TintRays = tint.Dim(0.5f);
        (modal.m_TintBG, tint.Object.IsActive) = (tint.Object, false);
        // Needs the counters to exist already, because the energy spent on a level flies from the
        // icon of their energy counter.
        new SupperPanel(build, bundle).Add(screen, modal, counters.IconOf(StaticCurrencyHud.Energy));
        modal.m_BlockRaycastOnPlay = screen.Layer("Blocker").Object;
        modal.m_BlockRaycastOnPlay.AddComponent<TouchArea>();
        bundle.AddScene(path.name!, screen.Object);
    }

    private static SkeletonGraphic AddFigure(Pane feet, SkeletonData data, string movement)
    {
        // Figures loop their first movement and let touches through, so they never block what lies
        // under them.
        var figure = feet.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) = (data, movement, true, false);
        return figure;
    }

    private void AddPeople(Pane stage, VVELevelSelectModal modal)
    {
        // Height of the feet, shared by the figures so that they stand on one line; Vera stands 4
        // higher. The order of the calls below is the order of drawing, so moving one changes who
        // covers whom.
        const float floor = 526;
        var drawn = stage.With(art);
        drawn.Picture("club-stage", 800, 516);
        var moving = new SupperStage(bundle, art);
        modal.m_SpeakerAnimation = moving.AddSpeakers(stage.Point("Speakers", 800, 536));
        // Behind Nell, whom it would cover like a veil.
        modal.m_HostAnimation = moving.AddSpotlight(stage.Point("Spotlight", 580, 160));
        // The middle is free for prizes.
        var vera = build.Get<VeraContent>();
        vera.Dress(AddFigure(stage.Point("Vera", 1012, floor - 4), vera.Skeleton, "TakeNotes").SceneObject);
        drawn.Picture("club-microphone", 672, 532);
        modal.m_PimsyAnimation =
            AddFigure(stage.Point("Nell", 548, floor), build.Get<NellContent>().Skeleton, "CinematicIdle");
        NellContent.Dress(modal.m_PimsyAnimation.SceneObject);
        // Mirrored through the scale of the point, which turns the figure to the other side. He
        // uses the skeleton of CookContent but is dressed by GalaCookContent.
        var otis = stage.Point("Otis", 1148, floor);
        otis.Transform.LocalScale = new Vector3(-1, 1, 1);
        modal.m_OskettAnimation = AddFigure(otis, build.Get<CookContent>().Skeleton, "Chatting");
        build.Get<GalaCookContent>().Dress(otis.Object);
        // Added after the people so that it hides them until it opens. Its point is that of the
        // stage's picture, (800, 516).
        modal.m_ForegroundAnimation = moving.AddCurtain(stage.Point("Curtain", 800, 516));
        // The counters of rewards appear in its place.
        var sign = stage.Layer("Sign");
        sign.FadeWhenCovered();
        sign.With(art).Picture("club-sign", 800, 70);
        modal.m_BgAnimation = moving.AddSign(sign.Point("Neon", 800, 70));
        Pane.Localize(
            sign.Label("Vera’s Supper Club", TextStyle.TitleOn(Tone.Grape, 44), new Rect(570, 34, 460, 72)), "supper:title");
    }

    private void AddTables(Pane stage, VVELevelSelectModal modal)
    {
        // Beyond the stage, for wide screens.
        const float side = 300;
        // The row starts 300 left of the stage and at RowTop, so everything in it is shifted: x on
        // the stage becomes side + x, and y becomes y - RowTop. The first table, at (130, 800),
        // lands at (430, 240).
        var (row, view) = stage.MakeView<ScrollView>(
            "Row", new Rect(-side, RowTop, stage.Size.X + 2 * side, stage.Size.Y - RowTop), isRow: true);
        // All tables are visible.
        view.MovesHorizontally = false;
        modal.m_EventLevelSelectScrollRect = view;
        // Made before the places, so that the tables stand on it. It starts hidden.
        var runner = row.Layer("Runner");
        runner.With(art).Picture("club-runner", side + 800, 850 - RowTop);
        (modal.m_Runner, runner.Object.IsActive) = (runner.Object, false);
        // Keeps the order of s_Tables, so the first entry is "Place 1"; reordering the positions
        // reorders the places that the modal gets.
        modal.m_Places = [.. s_Tables.Select((place, i) => row.Point($"Place {i + 1}", side + place.X, place.Y - RowTop).Object)];
        var tables = new SupperTables(bundle, art, build.Art("boards"));
        modal.m_EventLevelSelectNodePrefab = tables.AddSmall(row);
        modal.m_EventLevelSelectNodePrefabMilestone = tables.AddLarge(row);
    }

    private static void AddButtons(Pane screen, VVEEventHomeModal home, VVELevelSelectModal modal)
    {
        const float width = 400;
        var side = screen.Part("Side", new Rect(0, 0, width, 500));
        // Hangs in a corner of the screen and not at a fixed x, so the buttons keep to the edge on
        // screens of other widths. The offset is half the part's width and half its height, which
        // brings its edges to that corner.
        side.Hang(Vector2.One, new Vector2(-width / 2, 250));
        side.FadeWhenCovered(staysBelowRewards: true);
        modal.m_TimerText = side.Timer(new Rect(16, 24, 180, 48), "", plate: "chip");
        side.RoundButton(Tone.Teal, "icon-info", 256, 48, 28).onTapped.Calls(home, h => h.OnInfoButtonClicked);
        var close = side.RoundButton(Tone.Coral, "icon-close", 346, 48, 33);
        close.onTapped.Calls(home, h => h.OnCloseButtonPressed);
        modal.m_CloseEventUIButton = close.SceneObject;
        AddButton("Board", Tone.Honey, "icon-cup", 224, "supper:board")
            .onTapped.Calls(home, h => h.OnLeaderboardButtonClicked);
        modal.m_PlaceOnBoard =
            side.Label("", TextStyle.Caption.Centred.In(Palette.Butter), new Rect(254, 292, 140, 60));
        // Shared by button and badge: the badge's box, 80 wide and centred on (324, 404), is
        // exactly the button with its radius of 40.
        const float wheels = 404;
        AddButton("Wheels", Tone.Grape, "icon-wheel", wheels, "supper:wheels")
            .onTapped.Calls(modal, m => m.OnGGWButtonClicked);
        modal.m_WheelSpins = side.Part("Spins", new Rect(324 - 40, wheels - 40, 80, 80)).CountBadge();

        // Puts a button with its name below it in one column at x 324. The label starts 2 below
        // the button's edge: for y 224 the button ends at 264 and the label runs from 266 to 300.
        // The button is returned because its tap goes to either of the two behaviours, which the
        // caller chooses.
        ButtonAdv AddButton(string name, Tone tone, string icon, float y, string id)
        {
            var button = side.RoundButton(tone, icon, 324, y, 40);
            side.AddName(button, name, TextStyle.Caption.Centred.In(Palette.White), new Rect(254, y + 42, 140, 34), id);
            return button;
        }
    }
}
