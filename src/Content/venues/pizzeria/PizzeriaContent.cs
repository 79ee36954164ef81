/*
 * Lays out the pizzeria and returns the builder that holds it. Furnish first has AddRoom put in
 * the walls, the cook and the kitchen, and then adds the tables and stations that do not depend on
 * the chapter. The window side changes with the story: AddSalads and AddGelato are handed to
 * InChapters, one for each chapter, and fill the same places. Stations refer to each other by id
 * or name, so these have to match between calls.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Second restaurant, where it is always evening.</summary>
internal sealed class PizzeriaContent() : VenueContent("pizzeria", id: 2)
{
    private const int PastaPot = 254;
    private const int BurntPizza = 209;
    /// <summary>
    /// Both the churn, which makes the gelato, and the freezer, which receives it, list these ids.
    /// A new flavour needs an entry in each.
    /// </summary>
    private const int LemonGelato = 210, BerryGelato = 211;

    /// <summary>Chapter ids, numbered across all venues.</summary>
    private const int FirstChapter = 5, SecondChapter = 6;

    /// <summary>
    /// Turned into one drawing name, or set of names, per level for the churn, freezer and pinball
    /// machine.
    /// </summary>
    private static readonly int[] s_Levels = [1, 2, 3];

    protected override bool HasBalloons => true;

    protected override VenueBuilder Furnish(ContentBuild build)
    {
        var floor = new RestaurantBuilder(this, build);
        AddRoom(floor);

        // The mood stands before the counter, where it is easier to see than before the pinball machine.
        floor.Table("table_1", new(448, 672), stand: new(712, 620), 1.1f, meterSide: 1, praiseX: -46, chainX: -10);
        // Far enough to the right for its orders to leave the right chair of the table behind it free.
        floor.Table("table_3", new(676, 934), stand: new(784, 660), 1.15f, meterSide: 1);
        // Shares its stand with table_3. At x 784 the heroine is between the two, at 676 and 880,
        // and serves either from one spot.
        floor.Table("table_4", new(880, 934), stand: new(784, 660), 1.15f, facing: -1, isForOne: true);
        floor.Table("table_5", new(1104, 934), stand: new(1032, 660), 1.15f, facing: -1, isForOne: true);

        // Nell stands so far from the orders of the first table that they never hide what she carries.
        floor.Bin(new(450, 326), stand: new(740, 570), DinerStations.Bin, 0.95f);
        floor.Dispenser("v2_soda", new(570, 337), stand: new(740, 570), PizzeriaStations.SodaTaps, 1);
        floor.Oven("v2_left_oven", new(700, 335), stand: new(740, 570), PizzeriaStations.Ovens, BurntPizza);
        floor.Oven("v2_right_oven", new(840, 334), stand: new(850, 570), PizzeriaStations.Ovens, BurntPizza);
        floor.Modifier("v2_olive_jar", new(956, 335), stand: new(950, 570), PizzeriaStations.OliveJars, 1);
        // The salad and gelato sets must not share a chapter: their tables have the same position,
        // and the salad bar and crate are within 4 pixels of the churn and freezer.
        floor.InChapters([FirstChapter], () => AddSalads(floor));
        floor.InChapters([SecondChapter], () => AddGelato(floor));

        floor.BoostButtons(
            ("microboost_heart", new(1330, 150)), ("microboost_bell", new(1430, 150)),
            ("microboost_balloons", new(1530, 150)));

        floor.Entrance(
            new(162, 452), doorstep: new(162, 430), ("pizzeria-door", 98, 438, 1), ("pizzeria-awning", 160, 132, 1));
        // Far enough apart for the signs at their feet.
        floor.Line(new(198, 944), new(134, 680), new(176, 484));
        // The ground spans x 300 to 1540 and y 530 to 970, which takes in the stands of all tables
        // and stations given here.
        floor.Heroine(new(925, 690), ground: new Rect(300, 530, 1240, 440));
        return floor;
    }

    // The heroine stands to the left of the stations by the window, and the table so low that no order covers her.
    private static void AddSalads(RestaurantBuilder floor)
    {
        floor.Table("table_2", new(1392, 740), stand: new(1170, 630), 1.1f, facing: -1, praiseX: 12);
        // One drawing of the empty bar for each level, in rising order.
        floor.Stock(
            "v2_salad_bar", new(1364, 352), stand: new(1160, 570),
            ["st-salad-1-empty", "st-salad-2-empty", "st-salad-3-empty"], "sym-salad-small",
            [PizzeriaStations.SaladPlaces], 1);
        floor.Crate(
            "v2_lettuce_crate", new(1486, 360), stand: new(1180, 570), PizzeriaStations.LettuceCrate, most: 1, 1);
    }

    private static void AddGelato(RestaurantBuilder floor)
    {
        floor.Table(
            "window_table", new(1392, 740), stand: new(1170, 630), 1.1f, facing: -1, template: "v2_window_table",
            centrepiece: "sym-candle", praiseX: 12);
        // The freezer is named here before it is added below, so its name must be the same in both
        // calls. The two areas meet at x 0, the left half for lemon and the right for berry,
        // without overlapping. The drawings at work come in the same order, lemon first.
        floor.Maker(
            "v2_churn", new(1360, 352), stand: new(1160, 570),
            [.. s_Levels.Select(level =>
                ($"st-churn-{level}-idle", new[] { $"st-churn-{level}-work-lemon", $"st-churn-{level}-work" }))],
            [
                (LemonGelato, "lemon_gelato", new Rect(-58, -130, 58, 170)),
                (BerryGelato, "berry_gelato", new Rect(0, -130, 58, 170)),
            ],
            recipient: "v2_freezer", "event:/sfx/venue_2/churn_works");
        // Sits about midway between the churn at x 1360 and the freezer at 1482, and so links the
        // two.
        floor.Ornament("st-slide", new(1420, 356));
        floor.Recipient(
            "v2_freezer", new(1482, 360), stand: new(1180, 570),
            [.. s_Levels.Select(level => $"st-freezer-{level}-idle")],
            [(LemonGelato, "sym-gelato-small-lemon"), (BerryGelato, "sym-gelato-small-berry")], inside: new(0, -64));
        floor.Activity(
            "v2_pinball", new(350, 438),
            [.. s_Levels.Select(level => ($"st-pinball-{level}-idle", $"st-pinball-{level}-work"))],
            "pinball_sign", [new(-8, 26), new(44, 30)], "pinball:full", "event:/sfx/venue_2/pinball_played",
            isForOneParty: true);
    }

    /// <summary>From back to front. Some fittings are visible only on screens wider than 16:9.</summary>
    private static void AddRoom(RestaurantBuilder floor)
    {
        floor.Walls("pizzeria-room");
        floor.Fittings(
            ("pizzeria-mosaic", 925, 640, 1),
            ("pizzeria-lamp-pool", 464, 600, 1), ("pizzeria-lamp-pool", 560, 910, 1.08f),
            ("pizzeria-lamp-pool", 900, 910, 0.8f), ("pizzeria-lamp-pool", 1180, 910, 0.8f),
            ("pizzeria-moonlight", 1440, 480, 1), ("pizzeria-carpet", 160, 436, 1),
            ("pizzeria-window-harbour", 1436, 326, 1), ("pizzeria-doorway", 160, 438, 1),
            ("pizzeria-window-moon", 346, 232, 0.72f), ("pizzeria-window-moon", -210, 270, 1),
            ("pizzeria-window-moon", 1820, 290, 1), ("pizzeria-shelf", 510, 190, 0.86f),
            ("pizzeria-garlic", 972, 120, 0.82f), ("pizzeria-peppers", 772, 94, 0.7f),
            ("pizzeria-hatch", 1148, 326, 1), ("pizzeria-lemon-tree", -210, 560, 1.1f),
            ("pizzeria-lemon-tree", 1820, 580, 1.1f));
        // The pot's id returns in the cook's stations on the next call and must be the same there.
        floor.CooksTool(new(1250, 289), 0.52f, PastaPot, "tool-pasta_pot");
        floor.Cook(new(1176, 424), words: new(894, 143), stations: [PastaPot]);
        floor.Fidgeting("Lamps", new(800, 100), MakeLamps(floor.RoomDrawings), least: 5, most: 14);
        // Kept apart from the other fittings because it has to come after the cook, whom it partly
        // covers.
        floor.Fittings(("pizzeria-counter", 974, 390, 1));
        // Each pair is a place for a dish and the spot where the heroine stands for it. The places
        // drop from 326 to 333 as they go right.
        floor.Kitchen(
            rail: new(1030, 112), clock: new(1110, 140),
            (new(1070, 326), new(1040, 570)), (new(1160, 329), new(1120, 570)), (new(1250, 333), new(1160, 570)));
    }

    /// <summary>Lamps that sway in a breeze now and then.</summary>
    private static SkeletonDraft MakeLamps(Artwork art)
    {
        var lamps = new SkeletonDraft().Bone("string", "").Slot("string", "string", art.SpriteOf("pizzeria-lamps"));
        // A slow swing of 0.12 to either side, which reaches its far end halfway through the 5200
        // ms.
        lamps.Loop("Rest", 5200).Turn("string", (0, -0.12f), (2600, 0.12f));
        // Begins and ends at −0.12, the angle at which Rest begins, so that the lamps need not
        // jump between the clips. The swings in between shrink from 0.7 to 0.25, as if the breeze
        // died down.
        lamps.Clip("Fidget").Turn(
            "string", (0, -0.12f), (420, 0.7f), (1000, -0.55f), (1600, 0.4f), (2200, -0.25f), (2800, -0.12f));
        return lamps;
    }
}
