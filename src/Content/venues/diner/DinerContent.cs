using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>First restaurant, Nell's own.</summary>
internal sealed class DinerContent() : VenueContent("diner", id: 1)
{
    private const string Win = "event:/music/venue_1/win";
    private const string Lose = "event:/music/venue_1/lose";

    private const int FirstChapter = 1;

    /// <summary>Chapter that only a trial of the server opens.</summary>
    private const int TrialChapter = 900;

    private const int ShelfChapter = 901;
    private const int DanceChapter = 902;

    /// <summary>Evening chapter of an episode, with the stations of chapter 3.</summary>
    private const int EpisodeChapter = 101;

    /// <summary>Chapter of the regatta, with the stations of chapter 3.</summary>
    private const int RegattaChapter = 201;

    /// <summary>Chapters after the cook has opened his hatch.</summary>
    private static readonly int[] s_WithCook = [2, 3, 4, EpisodeChapter, RegattaChapter, DanceChapter];

    /// <summary>Dishes whose pictures hang on the wall.</summary>
    private const int Pie = 104, Fish = 110;

    /// <summary>Stations of the cook.</summary>
    private const int SoupPot = 16, Grill = 17, FishPan = 20;

    /// <summary>
    /// Positions of stations once the cook works: the first on the counter, and three right of the hatch.
    /// </summary>
    private static readonly Vector2 s_PlaceA = new(728, 332), s_PlaceB = new(1180, 347), s_PlaceC = new(1292, 355),
        s_PlaceD = new(1400, 364);

    /// <summary>Seconds that let the first bar of an ending play out when the player quits to the town.</summary>
    private const float EndingFadeOut = 1.8f;

    /// <summary>True for a trial only: normal levels of the diner have no balloons.</summary>
    protected override bool HasBalloons => true;

    public override void Add(ContentBuild build)
    {
        base.Add(build);
        AddEndings(build.Sounds);
        DinerRadio.AddSounds(build.Sounds);
    }

    protected override VenueBuilder Furnish(ContentBuild build)
    {
        var floor = new RestaurantBuilder(this, build);
        AddRoom(floor);

        // In a horseshoe that is open towards the counter, so that no bubble covers Nell or a station.
        floor.Table("table_1", new(452, 586), stand: new(700, 610), 1.06f, chainX: -28);
        floor.Table("table_2", new(1392, 766), stand: new(1180, 650), 1.1f, facing: -1, chainY: -27);
        floor.Table("table_3", new(600, 930), stand: new(820, 810), 1.15f, meterSide: 1);
        var last = floor.Table(
            "table_4", new(1080, 930), stand: new(860, 810), 1.15f, facing: -1, meterSide: -1);

        // On the counter. Nell stands slightly beside each station, to keep it visible.
        floor.Dispenser("v1_lemonade", s_PlaceA, stand: new(700, 570), DinerStations.LemonadeDispensers);
        VenueBuilder.Move(
            floor.Dispenser("v1_coffee", new(850, 333), stand: new(780, 570), DinerStations.CoffeeMachines),
            (2, s_PlaceA), (4, s_PlaceA));
        VenueBuilder.Move(
            floor.Dispenser("v1_bun", new(966, 336), stand: new(900, 570), DinerStations.BunBaskets), (2, s_PlaceB));
        VenueBuilder.Move(
            floor.Converter(
                "v1_griddle", new(1136, 342), stand: new(1020, 570), DinerStations.Griddles,
                workSound: "event:/sfx/general_gameplay/griddle_works",
                doneSound: "event:/sfx/general_gameplay/griddle_done"),
            (2, s_PlaceC));
        VenueBuilder.Move(
            floor.Dispenser("v1_pie", new(1254, 349), stand: new(1180, 570), DinerStations.PieStands),
            (2, s_PlaceD), (3, s_PlaceD), (EpisodeChapter, s_PlaceD),
            (RegattaChapter, s_PlaceD));
        VenueBuilder.Move(
            floor.Stock(
                "v1_mixer", s_PlaceB, stand: new(1110, 570), ["st-mixer-1", "st-mixer-2", "st-mixer-3"],
                "st-mixer-glass", [[new(0, -9), new(-20.5f, -9), new(20.5f, -9), new(-41, -9), new(41, -9)]], 0.98f),
            (TrialChapter, new(1130, 342)));
        floor.Stove(
            "v1_tea_stove", s_PlaceC, stand: new(1200, 575), ["st-tea_stove-1", "st-tea_stove-2", "st-tea_stove-3"],
            "st-tea-pot", 1);
        floor.Modifier("v1_cheese_board", s_PlaceC, stand: new(1200, 575), DinerStations.CheeseBoard, 0.92f);
        floor.TreatStand(
            "v1_flower_stand", s_PlaceD, stand: new(1290, 580),
            [
                .. Enumerable.Range(1, 3).Select(level => (
                    $"st-flowers-{level}-ready", $"st-flowers-{level}-holding", $"st-flowers-{level}-regrowing")),
            ],
            ["posy", "posy_2", "posy_3", "posy_gold"], 0.92f);
        var bin = new Vector2(1505, 372);
        VenueBuilder.Move(
            floor.Bin(new(1368, 356), stand: new(1220, 570), DinerStations.BinAtRight, 0.95f),
            (2, bin), (3, bin), (4, bin), (EpisodeChapter, bin), (RegattaChapter, bin),
            (DanceChapter, bin));

        floor.BoostButtons(
            // Only the trial kitchen has balloons here, and no bell.
            ("microboost_heart", new(1430, 150)), ("microboost_bell", new(1530, 150)),
            ("microboost_balloons", new(1530, 150)));

        floor.Entrance(
            new(162, 452), doorstep: new(162, 430), ("diner-door", 98, 446, 1), ("diner-awning", 160, 112, 1));
        floor.InChapters([EpisodeChapter], () => floor.OnDoor("diner-night-glass"));
        // The signs of the second party are left of the heads in front, and the bell is out of the first one's reach.
        floor.Line(new(206, 938), new(136, 682), new(192, 486));
        floor.SwapBell(new(400, 800), taughtIn: (2, 2), [TrialChapter, .. s_WithCook]);
        floor.TableBalloons(last, TrialChapter);
        floor.Shelf(new(850, 872), ShelfChapter);
        floor.StackedDish("soup");
        floor.InChapters([DanceChapter], () =>
        {
            floor.OrderStand(
                "v1_order_stand", s_PlaceB, stand: new(1110, 570), "st-mixer-1", "st-mixer-glass",
                [new(0, -9), new(-20.5f, -9), new(20.5f, -9)]);
            floor.DanceFloor(
                "v1_dance_floor", new(1000, 740), stand: new(820, 730),
                ("st-flowers-1-regrowing", "st-flowers-1-ready"), "posy");
        });
        // Nell waits at the centre of the rug.
        floor.Heroine(new(860, 730), ground: new Rect(300, 530, 1240, 440));
        floor.HeroineGivesHints(FirstChapter);
        return floor;
    }

    /// <summary>From back to front. Some fittings are visible only on screens wider than 16:9.</summary>
    private static void AddRoom(RestaurantBuilder floor)
    {
        floor.Walls("diner-room");
        floor.ExceptInChapters([EpisodeChapter], () => floor.Fittings(("diner-sunlight", 540, 560, 1)));
        floor.Fittings(
            ("diner-rug", 850, 716, 0.92f), ("diner-carpet", 160, 444, 1),
            ("diner-window-boat", 330, 266, 1), ("diner-window-lighthouse", 492, 257, 1),
            ("diner-doorway", 160, 444, 1),
            ("diner-frame-wide", 630, 145, 0.92f), ("diner-frame-square", 728, 150, 0.86f),
            ("diner-lifebuoy", -170, 206, 0.85f), ("diner-frame-wide", -282, 230, 1), ("dish-cake", -282, 230, 0.44f),
            ("diner-window-boat", 1830, 308, 1),
            ("diner-plant", 618, 396, 1), ("diner-plant", 1830, 520, 1.1f), ("diner-plant", -230, 500, 1.15f),
            ("diner-plant", -236, 920, 1.3f));
        floor.InChapters([EpisodeChapter], () => floor.Fittings(
            ("diner-night-boat", 330, 266, 1), ("diner-night-lighthouse", 492, 257, 1), ("diner-night-boat", 1830, 308, 1),
            ("diner-night-doorway", 160, 444, 1)));
        floor.DishOfTheDay(new(630, 145), Fish, ("fish", 0.42f), ("dish-sundae", 0.43f));
        floor.DishPicture(new(728, 150), 0.43f, Pie, "berry_pie", "berry_pie_2", "berry_pie_3");
        floor.Fidgeting("Gull", new(366, 256), MakeGull(floor.RoomDrawings), least: 5, most: 13, 0.5f);
        floor.ExceptInChapters(s_WithCook, () =>
        {
            floor.Fittings(
                ("diner-hatch", 977, 290, 1), ("diner-tickets", 914, 172, 0.94f), ("diner-shelf", 1281, 190, 1));
            DinerRadio.AddTo(floor);
        });
        floor.InChapters(s_WithCook, () =>
        {
            floor.Fittings(("diner-hatch-open", 966, 300, 1));
            floor.CooksTool(new(902, 255), 0.66f, SoupPot, "tool-soup_pot");
            floor.CooksTool(new(970, 255), 0.48f, Grill, "tool-grill");
            floor.CooksTool(new(964, 188), 0.52f, FishPan, "tool-fish_pan");
        });
        floor.InChapters([EpisodeChapter], () => floor.Fittings(
            ("diner-dusk", 800, 500, 1), ("diner-lanterns", 800, 62, 1)));
        // He is hired at the end of the first chapter.
        floor.ExceptInChapters([FirstChapter], () => floor.Cook(new(1050, 412), words: new(1257, 136), stations: [SoupPot, Grill, FishPan]));
        floor.Fittings(("diner-counter", 1100, 450, 1));
        floor.ExceptInChapters(s_WithCook, () => floor.Fittings(("diner-till", 1482, 366, 0.84f)));
        floor.InChapters(s_WithCook, () => floor.Kitchen(
            rail: new(790, 104), clock: new(904, 142),
            (new(860, 322), new(840, 570)), (new(965, 326), new(945, 570)), (new(1070, 330), new(1050, 570))));
    }

    /// <summary>Gull on the window sill, with an eye on the pie.</summary>
    private static SkeletonDraft MakeGull(Artwork art)
    {
        var gull = new SkeletonDraft().Bone("gull", "").Slot("gull", "gull", art.SpriteOf("gull"));
        gull.Loop("Rest", 2600).Squash("gull", (0, Vector2.One), (1300, new Vector2(1.02f, 0.97f)));
        // The gull hops, and knocks on the window.
        gull.Clip("Fidget")
            .Move("gull", (0, default), (130, new(0.05f, 0.16f)), (260, new(0.1f, 0)), (1500, new(0.1f, 0)),
                (1630, new(0.05f, 0.16f)), (1760, default))
            .Turn("gull", (0, 0), (420, 0), (520, -16), (620, 0), (720, -16), (820, 0), (1000, 0), (1100, -16), (1200, 0));
        return gull;
    }

    private static void AddEndings(SoundPlan sounds)
    {
        AddEnding(MusicManager.MusicState.VenueOutroWin, Win, "win");
        AddEnding(MusicManager.MusicState.VenueOutroLose, Lose, "lose");

        void AddEnding(MusicManager.MusicState state, string path, string score)
        {
            sounds.Play(state, path);
            sounds.Pieces.Add(
                new MusicPiece(path, music => music.InTime(score, new SoundEvent { Layers = [music.Layer(score)] }))
                {
                    FadeOut = EndingFadeOut,
                });
        }
    }
}
