/*
 * Lays out the hotel in pixels and returns the builder that holds it. Furnish passes everything
 * through one HotelBuilder: it sets the floors, has AddHouse put in the building, the cook and the
 * kitchen, and then adds rooms, lift, stations, entrance and heroine. Doors and fittings that
 * follow the curved floors get their height from On, whereas the places where the heroine stands
 * use the level heights Hall and Gallery. Heights grow downwards, so the upper floor has the
 * smaller numbers.
 */
using System.Globalization;
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Third venue, a hotel beside the lighthouse at dusk, with rooms on two floors and a lift.</summary>
internal sealed class HotelContent() : VenueContent("hotel", id: 3)
{
    /// <summary>
    /// Ids that tie calls together. Each room is given Housekeeping, and each pan's id goes both to
    /// its CooksTool and to the cook's list of stations, so the two uses must stay equal.
    /// </summary>
    private const int Housekeeping = 355, PancakePan = 358, FishPan = 364;

    /// <summary>Pixels by which floors are higher in the centre of the screen.</summary>
    private const float Bow = 30;

    /// <summary>Heights of the thresholds on both floors, if those were level.</summary>
    private const float Ground = 822, Upstairs = 492;

    /// <summary>Heights at which the heroine walks.</summary>
    private const float Hall = 862, Gallery = 512;

    /// <summary>Height of the front door, up two steps.</summary>
    private const float Landing = 768;

    protected override Venue.Archetype Archetype => Venue.Archetype.Hotel;

    protected override bool HasBalloons => true;

    protected override VenueBuilder Furnish(ContentBuild build)
    {
        var floor = new HotelBuilder(this, build);
        floor.People = 0.75f;
        // The strip spans x 200 to 1520 and ends at the height of Gallery. The stands upstairs,
        // from 240 to 1480, lie within it. Bow is the same value that On uses, so that floor and
        // doors curve alike.
        floor.Floors(new Rect(200, Gallery - 40, 1320, 40), Bow);
        AddHouse(floor);

        // Each stand is 70 to 90 pixels left of its threshold, so that the heroine does not cover
        // the door.
        floor.Room(1, On(Ground, 450), stand: new(360, Hall), Housekeeping);
        floor.Room(2, On(Ground, 760), stand: new(680, Hall), Housekeeping);
        floor.Room(3, On(Upstairs, 330), stand: new(240, Gallery), Housekeeping);
        floor.Room(4, On(Upstairs, 640), stand: new(560, Gallery), Housekeeping);
        floor.Room(5, On(Upstairs, 950), stand: new(880, Gallery), Housekeeping);
        floor.Housekeeping("v3_housekeeping", "gull-duster", "gull-duster-2", "gull-duster-3");
        // Both doors share x 1470 and both stands x 1480, so that she leaves the lift straight
        // above or below where she entered.
        floor.Lift("v3_lift",
            below: (On(Ground, 1470), new(1480, Hall)), above: (On(Upstairs, 1470), new(1480, Gallery)),
            [.. Enumerable.Range(1, 3).Select(level =>
                ($"st-lift-{level}-shut", $"st-lift-{level}-open", $"st-lift-{level}-moving"))]);

        floor.LuggageRack(
            new(446, 975), stand: new(400, Hall), "st-luggage", new(-66, -31), new(0, -31), new(66, -31),
            // On its roof, so that there is one for each room.
            new(-34, -106), new(34, -106));
        floor.Dispenser("v3_pillows", new(630, 975), stand: new(640, Hall), HotelStations.PillowChests, 1);
        floor.ColouredDispenser(
            "v3_blue_robes", new(760, 975), stand: new(760, Hall), StationColor.kBlue, HotelStations.Robes("blue"));
        // The colour is given twice, as the station's colour and as part of the drawing's name,
        // and the two must agree.
        floor.ColouredDispenser(
            "v3_red_robes", new(850, 975), stand: new(840, Hall), StationColor.kRed, HotelStations.Robes("red"),
            isMiddle: true);
        floor.ColouredDispenser(
            "v3_green_robes", new(940, 975), stand: new(920, Hall), StationColor.kGreen, HotelStations.Robes("green"));
        // The names of the back have no {0}, so LooksOf returns the same pair for all three
        // levels. Only the front and its foam change with an upgrade.
        floor.Activity(
            "v3_hot_tub", new(1170, 975), LooksOf("st-tub-back-idle", "st-tub-back-work"), "tub", [new(-38, -26), new(40, -26)],
            "hot_tub:full", "event:/sfx/venue_3/tub_bubbles", guestScale: 0.62f,
            fronts: LooksOf("st-tub-{0}-front", "st-tub-{0}-foam"));
        var camera = floor.Activity(
            "v3_camera", On(Upstairs, 1230), LooksOf("st-camera-{0}-idle", "st-camera-{0}-work"), "photo",
            [new(104, 14), new(158, 8)], "camera:full", "event:/sfx/venue_3/camera_clicks", stand: new(1160, Gallery),
            isForOneParty: true, guestScale: 0.62f);
        // Replaces the whole list of effects with one that pairs the Processing state of the
        // activity with the guests' photo state. It must come after Activity, which creates the
        // component and animator reached here.
        camera.GetComponent<ActivityStationComponentView>()!.m_Component.activityAnimator!.m_StateEffects =
            [new() { m_Trigger = ActivityState.Processing, m_CustomerState = CustomerState.PhotoBoothActivityProcessing }];
        floor.Bin(new(1370, 975), stand: new(1360, Hall), DinerStations.BinAtRight, 0.95f);

        floor.BoostButtons(
            ("microboost_heart", new(1330, 150)), ("microboost_balloons", new(1430, 150)),
            ("microboost_bell", new(1530, 150)));

        floor.Entrance(
            new(150, Landing), doorstep: new(150, Landing - 22), ("hotel-door", 100, Landing, 1), ("hotel-awning", 150, 552, 1));
        // Two couples side by side, and the third on the landing, where nobody stands before its colours.
        floor.Line(new(252, 970), new(90, 964), new(160, Landing + 6));
        // The ground spans x 280 to 1520 and 40 pixels to either side of Hall. A new stand in the
        // hall should lie within it, as those from 360 to 1480 do.
        floor.Heroine(new(920, Hall), ground: new Rect(280, Hall - 40, 1240, 80), speed: 5);
        return floor;
    }

    /// <param name="resting">Drawing name with {0} for the level.</param>
    private static (string Resting, string Busy)[] LooksOf(string resting, string busy) =>
    [
        .. Enumerable.Range(1, 3).Select(level => (
            string.Format(CultureInfo.InvariantCulture, resting, level),
            string.Format(CultureInfo.InvariantCulture, busy, level))),
    ];

    /// <summary>Converts a position on a level floor to the curved drawing.</summary>
    private static Vector2 On(float floor, float x)
    {
        // Runs from −1 at x 0 through 0 at x 800 to 1 at x 1600, so the lift by Bow is full in the
        // centre and gone at the edges. For x 400, side is −0.5 and the result is 30 × 0.75 = 22.5
        // pixels above the level floor. Beyond the edges the term turns negative and the floor
        // drops below its level.
        var side = (x - 800) / 800;
        return new Vector2(x, floor - Bow * (1 - side * side));
    }

    /// <summary>From back to front. Some fittings are visible only on screens wider than 16:10.</summary>
    private static void AddHouse(HotelBuilder floor)
    {
        floor.Fittings(
            ("hotel-house-left", 0, 0, 1), ("hotel-house-right", 0, 0, 1), ("hotel-sky", 0, 0, 1), ("hotel-beam", 104, 170, 1),
            ("hotel-tower", 0, 0, 1), ("hotel-house", 0, 0, 1), ("hotel-floor-left", 0, 0, 1),
            ("hotel-floor-right", 0, 0, 1), ("hotel-floor", 0, 0, 1),
            ("hotel-sconce", 1880, 706, 1), ("hotel-sconce", -200, 700, 1), ("hotel-palm", 1780, 866, 1.2f),
            ("hotel-palm", -290, 890, 1.5f),
            ("hotel-carpet", 150, 811, 1), ("hotel-landing", 150, Landing, 1), ("hotel-doorway", 150, Landing, 1),
            ("hotel-sconce", 46, 652, 1), ("hotel-sconce", 252, 650, 1), ("hotel-keys", 1346, 662, 0.9f),
            ("hotel-sconce", 1570, 690, 1), ("hotel-hatch", 1130, 730, 1));
        floor.CooksTool(new(1238, 695), 0.5f, PancakePan, "tool-pancake_pan");
        floor.CooksTool(new(1234, 642), 0.46f, FishPan, "tool-fish_pan");
        floor.Cook(new(1146, 800), words: new(1402, 562), stations: [PancakePan, FishPan]);
        // Added after the cook, so that the counter covers his lower half.
        floor.Fittings(
            ("hotel-gallery-left", 0, 0, 1), ("hotel-gallery-right", 0, 0, 1), ("hotel-gallery", 0, 0, 1),
            ("hotel-palm", 1352, 816, 0.9f), ("hotel-counter", 1130, 802, 1));
        floor.Kitchen(
            rail: new(996, 574), clock: new(1086, 580),
            (new(1040, 733), new(1040, Hall)), (new(1130, 733), new(1120, Hall)), (new(1220, 733), new(1200, Hall)));
    }
}
