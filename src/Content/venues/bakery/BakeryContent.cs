/*
 * Lays out the bakery by calling a RestaurantBuilder with fixed positions, drawings and ids.
 * Furnish first has AddRoom draw the background, the cook and the counter, then adds tables,
 * stations, entrance, waiting line and heroine, and returns the filled builder. The order of calls
 * matters, because the room is built from back to front and the rack needs the oven that was made
 * before it. Station animations come from BakeryStations and DinerStations, while MakeCat builds
 * the one animated figure of the room here.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Bonus restaurant: a café where it is always morning and guests seat themselves.</summary>
internal sealed class BakeryContent() : VenueContent("bakery", id: 11)
{
    /// <summary>
    /// Given both to the cook and to the drawing of his pot in AddRoom; the two must agree for the
    /// pot to belong to his station.
    /// </summary>
    private const int CocoaPot = 1156;
    private const int BurntSponge = 1109;

    protected override VenueBuilder Furnish(ContentBuild build)
    {
        var floor = new RestaurantBuilder(this, build);
        AddRoom(floor);

        floor.LetSeatItself(floor.Table("table_1", new(460, 648), stand: new(700, 630), 1.08f));
        floor.LetSeatItself(floor.Table("table_2", new(1392, 766), stand: new(1180, 690), 1.1f, facing: -1, chainX: 27));
        floor.LetSeatItself(
            floor.Table("table_3", new(660, 940), stand: new(880, 810), 1.12f, meterSide: 1));
        floor.LetSeatItself(
            floor.Table("table_4", new(1120, 940), stand: new(900, 810), 1.12f, facing: -1, meterSide: -1));

        // Nell stands so far from the orders of the first table that they never hide what she carries.
        floor.Bin(new(450, 326), stand: new(710, 570), DinerStations.Bin, 0.92f);
        // Bin, coffee and croissants share the stand (710, 570), so Nell reaches all three from
        // one spot.
        floor.Dispenser("v11_coffee", new(570, 335), stand: new(710, 570), DinerStations.CoffeeMachines, 0.96f);
        // Pictures and lists of places go together by position: the first tray has 4 places, the
        // second 5 and the third 6. The cupcakes and pretzels below grow in the same steps.
        floor.Tray(
            "v11_croissant_tray", new(690, 332), stand: new(710, 570),
            ["st-croissants-1", "st-croissants-2", "st-croissants-3"],
            [
                [new(-21, -74), new(21, -74), new(-23, -44), new(23, -44)],
                [new(-20, -74), new(20, -74), new(-36, -44), new(0, -44), new(36, -44)],
                [new(-33, -74), new(0, -74), new(33, -74), new(-36, -44), new(0, -44), new(36, -44)],
            ],
            size: 0.31f, 1.02f);
        floor.Stock(
            "v11_cupcake_stand", new(810, 329), stand: new(800, 570),
            ["st-cupcakes-1", "st-cupcakes-2", "st-cupcakes-3"], "st-cupcakes-piece",
            [
                [new(-35, -24), new(0, -22), new(35, -24), new(0, -80)],
                [new(-35, -24), new(0, -22), new(35, -24), new(-19, -80), new(19, -80)],
                [new(-35, -24), new(0, -22), new(35, -24), new(-30, -81), new(0, -79), new(30, -81)],
            ],
            1.02f);
        floor.Stand(
            "v11_pretzel_stand", new(914, 332), stand: new(900, 570),
            ["st-pretzels-1", "st-pretzels-2", "st-pretzels-3"], "st-pretzels-piece",
            [
                [new(-23, -50), new(23, -50), new(-23, -88), new(23, -88)],
                [new(-35, -50), new(0, -50), new(35, -50), new(-21, -88), new(21, -88)],
                [new(-35, -50), new(0, -50), new(35, -50), new(-35, -88), new(0, -88), new(35, -88)],
            ],
            1);
        floor.Bench(
            "v11_kneading_bench", new(1026, 336), stand: new(1010, 570), BakeryStations.KneadingBenches,
            NellMovements.Kneading, 1.02f);
        // Kept in a variable because the rack below is tied to this oven.
        var oven = floor.Oven(
            "v11_cake_oven", new(1284, 350), stand: new(1190, 575), BakeryStations.CakeOvens, BurntSponge, 1.02f);
        floor.Rack(
            "v11_rack", new(1402, 361), stand: new(1290, 580), oven, "st-rack", [new(0, -38), new(0, -98)], size: 0.5f,
            1);
        floor.Finisher("v11_icing_bag", new(1510, 373), stand: new(1380, 590), BakeryStations.IcingBag, 1.05f);

        floor.BoostButtons(("microboost_heart", new(1430, 150)), ("microboost_bell", new(1530, 150)));

        floor.Entrance(
            new(162, 452), doorstep: new(162, 430), ("bakery-door", 98, 446, 1), ("bakery-awning", 160, 112, 1));
        // The places lead towards the doorstep at y 430, with y falling from 926 over 724 to 524.
        floor.Line(new(192, 926), new(134, 724), new(190, 524));
        // The ground spans x 300 to 1540 and y 530 to 970. The starting point and each stand above
        // lie inside it; check this when moving a station.
        floor.Heroine(new(900, 716), ground: new Rect(300, 530, 1240, 440));
        return floor;
    }

    /// <summary>From back to front. Some fittings are visible only on screens wider than 16:9.</summary>
    private static void AddRoom(RestaurantBuilder floor)
    {
        floor.Walls("bakery-room");
        floor.Fittings(
            ("bakery-rug", 900, 716, 1), ("bakery-sunlight", 570, 600, 1), ("bakery-carpet", 160, 444, 1),
            ("bakery-doorway", 160, 444, 1), ("bakery-window", 420, 272, 0.98f), ("bakery-window", -246, 300, 0.98f),
            ("bakery-window", 1846, 310, 0.98f), ("bakery-shelf", 822, 178, 1), ("bakery-hatch", 1142, 310, 1),
            ("bakery-tree", -228, 580, 1), ("bakery-tree", 1832, 600, 1.1f));
        floor.Cook(new(1152, 412), words: new(876, 141), stations: [CocoaPot]);
        floor.Fittings(("bakery-sacks", 322, 412, 1));
        floor.Fidgeting("Cat", new(332, 274), MakeCat(floor.RoomDrawings), least: 4, most: 11);
        // The flowers and napkins repeat the positions of the oven and the rack in Furnish, so
        // they have to move along with them.
        floor.Fittings(
            ("bakery-counter", 980, 440, 1), ("bakery-flowers", 1284, 350, 1), ("bakery-napkins", 1402, 361, 1),
            ("bakery-flour", 1030, 490, 1), ("bakery-flour", 346, 436, 0.6f));
        floor.CooksTool(new(1114, 341), 0.88f, CocoaPot, "station-cocoa_pot", isOnCounter: true);
        // Dishes of the cook fly to the tables, so there is no counter.
        floor.Kitchen(rail: new(1044, 106), clock: new(1246, 132));
    }

    /// <summary>Cat that sleeps in the sun and sometimes stretches.</summary>
    private static SkeletonDraft MakeCat(Artwork art)
    {
        var cat = new SkeletonDraft().Bone("cat", "").Slot("cat", "cat", art.SpriteOf("bakery-cat"));
        // The cat breathes: halfway through the loop, at 1600 of 3200, it is 3.5% taller and 1%
        // narrower.
        cat.Loop("Rest", 3200).Squash("cat", (0, Vector2.One), (1600, new Vector2(0.99f, 1.035f)));
        // It stretches up until 260, flattens by 620, and holds that pose until 1150 because two
        // keys are equal. The last key returns to normal size, so that Rest can follow without a
        // jump.
        cat.Clip("Fidget").Squash(
            "cat", (0, Vector2.One), (260, new Vector2(0.94f, 1.16f)), (620, new Vector2(1.09f, 0.94f)),
            (1150, new Vector2(1.09f, 0.94f)), (1500, Vector2.One));
        return cat;
    }
}
