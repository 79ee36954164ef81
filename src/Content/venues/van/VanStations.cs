/*
 * Builds the van's stations and links them into routes from raw supply to served food. Stations
 * made by Hand give out a supply under a name such as "pan"; stations that call Receives with the
 * same name take it, Works turns one supply id into another, and SendsTo passes the result on
 * until a station with Serves gives it to guests. Add runs one method for each kind of food and
 * then the trials. The route names are plain strings, so both ends have to be changed together.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.AnimationTrigger;
using static Marrowick.Game.ModStationComponent;

namespace Marrowick.Content;

/// <summary>Stations of the van. Numbers are supply ids as in the tables.</summary>
internal static partial class VanStations
{
    private const int Bun = 1001, RawFish = 1002, FriedFish = 1003, BurntFish = 1004, Cucumber = 1005, Mustard = 1006;
    private const int Lemonade = 1007, Potato = 1008, Halves = 1009, Slices = 1010, RawChips = 1011, Chips = 1012;
    private const int Dough = 1013, Flatbread = 1014, Herring = 1015, Onion = 1016, Chowder = 1017;
    private const int RawMussels = 1018, Mussels = 1019, FishRoll = 1021;
    /// <summary>
    /// States of a wrap: herring on flatbread makes it an OpenWrap, onion on top an OpenOnionWrap,
    /// and each has a closed form that can be served.
    /// </summary>
    private const int OpenWrap = 1025, OpenOnionWrap = 1026, HerringWrap = 1027, OnionWrap = 1028;

    /// <summary>Priorities of the hint rings; later steps are preferred.</summary>
    private const int Fetch = 1, Prepare = 2, Serve = 3;

    /// <summary>Seconds without a touch until the hand appears.</summary>
    private const float SecondsUntilHand = 4;

    /// <summary>
    /// The 10 is the venue id that VanContent passes on. Names are appended directly, so the slash
    /// at the end is needed.
    /// </summary>
    private const string Sounds = "event:/sfx/venue_10/";

    /// <summary>Size of a bowl or bottle.</summary>
    private static readonly Vector2 s_Small = new(124, 124);

    /// <summary>
    /// Furnish calls this after it has placed the guests' hatch places. The trials reuse places and
    /// route names of the stations added before them.
    /// </summary>
    public static void Add(KitchenBuilder floor)
    {
        AddRolls(floor);
        AddLemonade(floor);
        AddChips(floor);
        AddWraps(floor);
        AddSoup(floor);
        AddMussels(floor);
        AddTrials(floor);
    }

    private static void AddRolls(KitchenBuilder floor)
    {
        // RawFish is what the crate gives out; FriedFish is listed so that its hint also covers
        // what the fish becomes.
        Hand(floor, "crate", new(664, 972), new(180, 124), "pan", RawFish, FriedFish);
        Hand(floor, "cucumber", new(495, 972), s_Small, "board", Cucumber);
        Hand(floor, "mustard", new(824, 972), new(90, 140), "board", Mustard);
        foreach (var (name, x) in new[] { ("left_pan", 545), ("right_pan", 765) })
            floor.Station(name, new(x, 826), new(176, 138), levels: 3, LookOf("pan"), station =>
            {
                station.Receives("pan", [(-1, RawFish)]).SendsTo("board").Burns(BurntFish).Slot(new(-2, -86), 0.8f);
                // Frying starts by itself when fish arrives, but only a tap sends it to a board.
                // Fish left in the pan ends as BurntFish.
                station.Works(ModInvokeType.Immediate, ModInvokeType.Tap, $"{Sounds}fried", (RawFish, FriedFish));
                floor.Hint(station, new(0, -70), Prepare);
            });
        foreach (var (name, x) in new[] { ("left_board", 555), ("right_board", 755) })
            floor.Station(name, new(x, 668), new(176, 124), levels: 1, static _ => ("st-board", "st-board"), station =>
            {
                // The first id of a pair is what has to lie there already: fried fish goes onto a
                // Bun. No crate gives out buns, so NeverEmpty has to provide them.
                station.Receives("board", [(-1, Bun), (Bun, FriedFish), (0, Cucumber), (0, Mustard)]).BuildsOn(FishRoll)
                    .NeverEmpty(Bun).Serves().Discards().Slot(new(0, -68), 0.98f);
                floor.Hint(station, new(0, -56), Serve).onlyForCompleteSupplyOrder = true;
            });
    }

    private static void AddLemonade(KitchenBuilder floor) =>
        floor.Station("barrel", new(120, 826), new(190, 270), levels: 3, LookOf("barrel"), station =>
        {
            Refill(station, "pouring");
            // Who lets go too early can go on later.
            station.Template.AddComponent<FullRefillStationTapHoldFillComponentView>().m_Component.decayRate = 0;
            station.Serves();
            // Each level adds a glass: two, three, then four. The last arm serves level 3, the
            // highest that this station has.
            KitchenBuilder.Glasses(station, 0.56f, station.Level switch
            {
                1 => [new(-28, -18), new(28, -18)],
                2 => [new(-56, -18), new(0, -18), new(56, -18)],
                _ => [new(-63, -18), new(-21, -18), new(21, -18), new(63, -18)],
            });
            floor.Hint(station, new(0, -60), Serve, Lemonade);
            floor.Special(station, new(-44, -258), Lemonade);
            floor.ShowFilling(station);
            ShowHolding(floor, station);
        });

    /// <summary>
    /// Shows players who have only tapped the barrel that they have to hold it. A full glass is to be served.
    /// </summary>
    private static void ShowHolding(KitchenBuilder floor, KitchenStation station)
    {
        // The triggers are bound to this barrel's own object, so that letting go of another
        // station does not bring up the hand.
        var barrel = station.Template;
        // Start and end are the same point, so the hand stays in place to show holding, unlike the
        // hand on the mat, which moves upwards.
        floor.Hand(
            station, from: new(50, -150), to: new(50, -150),
            [
                When(AnimationTriggerType.AnimationTrigger_TouchReleased, barrel),
                When(AnimationTriggerType.AnimationTrigger_StationEmpty, barrel),
            ]);
    }

    private static void AddChips(KitchenBuilder floor)
    {
        // The hint follows the potato through all its forms up to the finished chips; only the
        // first id is given out.
        Hand(floor, "sack", new(115, 972), new(150, 130), "block", Potato, Halves, Slices, RawChips, Chips);
        floor.Station("block", new(300, 972), new(170, 130), levels: 3, LookOf("block"), station =>
        {
            station.Receives("block", [(-1, Potato)]).SendsTo("fryer").Slot(new(-22, -70), 0.74f);
            // Each tap makes one cut, and the product is the input of the next pair, so a potato
            // needs three. The raw chips leave without a tap, so if the fryer is occupied no touch
            // would send them again; hence the retry.
            station.Works(
                ModInvokeType.Tap, ModInvokeType.Immediate, $"{Sounds}chop", (Potato, Halves), (Halves, Slices),
                (Slices, RawChips)).retryOutputIfBlocked = true;
            // The hint is tied to the finished Chips, not to the potato that lies here.
            floor.Hint(station, new(0, -50), Prepare, Chips);
        });
        floor.Station("fryer", new(325, 826), new(170, 150), levels: 3, LookOf("fryer"), static station =>
        {
            // The food is part of the fryer's drawing.
            station.Receives("fryer", [(-1, RawChips)]).SendsTo("rack").Slot(new(0, -90), 0);
            // Chips start and leave without a touch. One load yields a portion more than the
            // station's level: 2 at level 1, 3 at level 2 and 4 at level 3. A fourth level would
            // need a longer range here.
            station.Works(ModInvokeType.Immediate, ModInvokeType.Immediate, $"{Sounds}fried", (RawChips, Chips))
                .outputQuantityConfig = new OutputQuantityConfig
                {
                    outputQuantity = 2,
                    stationLevelOverridesOutputQuantity = true,
                    outputQuantitiesByStationLevel =
                    [
                        .. Enumerable.Range(1, 3).Select(static level => new OutputQuantityByStationLevel
                        {
                            minStationLevel = level, outputQuantity = level + 1,
                        }),
                    ],
                };
        });
        floor.Station("rack", new(325, 668), new(160, 124), levels: 1, static _ => ("st-rack", "st-rack"), station =>
        {
            // The rack has no Slot; its contents are shown as a count, with pictures for one to
            // five portions.
            station.Receives("rack", [(0, Chips)], keeps: false).Serves();
            // Away from the fryer's clock.
            floor.Count(station, new(66, -96), [.. Enumerable.Range(1, 5).Select(static portions => $"st-rack-{portions}")]);
            floor.Hint(station, new(0, -50), Serve, Chips).onlyForCompleteSupplyOrder = true;
            floor.Special(station, new(-50, -104), Chips);
        });
    }

    private static void AddWraps(KitchenBuilder floor)
    {
        // With byItself set, the dough needs no tap and Hand gives it no hint ring.
        Hand(floor, "dough", new(1195, 668), s_Small, "mat", byItself: true, Dough);
        Hand(floor, "herring", new(1195, 826), s_Small, "mat", Herring);
        Hand(floor, "onion", new(1195, 972), s_Small, "mat", Onion);
        floor.Station("mat", new(1005, 956), default, levels: 1, static _ => ("st-mat", "st-mat"), station =>
        {
            // The order is fixed by the pairs: dough first, herring only on rolled Flatbread, and
            // onion only on an OpenWrap, so never before the herring.
            station.Receives("mat", [(-1, Dough), (Flatbread, Herring), (OpenWrap, Onion)]).SendsTo("plate")
                .Slot(new(0, -124), 1.15f);
            // An upward swipe with the pin flattens the dough; a later tap sends the filled wrap
            // to the plate.
            var work = station.Works(
                ModInvokeType.UpwardSwipe, ModInvokeType.Tap, $"{Sounds}rolled", (Dough, Flatbread));
            // Closes the wrap as it leaves: OpenWrap becomes HerringWrap, OpenOnionWrap becomes
            // OnionWrap. The plate accepts only these closed forms.
            work.outputModActions = KitchenStation.ActionsOf((OpenWrap, HerringWrap), (OpenOnionWrap, OnionWrap));
            work.upwardSwipe = floor.Stroke(station, "st-pin", from: new(0, -40), to: new(0, -200), new(180, 90));
            // Lists each state that waits for the player here, from raw dough to the wrap with
            // onion.
            floor.Hint(station, new(0, -120), Prepare, Dough, Flatbread, OpenWrap, OpenOnionWrap);
            var idle = When(AnimationTriggerType.AnimationTrigger_PlayerIdle);
            // For this trigger the number is the waiting time, 4 seconds.
            idle.m_FloatParam = SecondsUntilHand;
            // The hand covers the same heights as the pin's stroke, -40 to -200, slightly to its
            // right, so it shows the swipe that is expected. Change both together.
            floor.Hand(station, from: new(44, -40), to: new(44, -200), [idle]);
        }, lid: "st-lid-wraps");
        floor.Station("plate", new(1005, 668), new(170, 130), levels: 1, static _ => ("st-plate", "st-plate"), station =>
        {
            station.Receives("plate", [(-1, HerringWrap), (-1, OnionWrap)]).Serves().Discards()
                .Slot(new(0, -70), 1.03f);
            floor.Hint(station, new(0, -50), Serve).onlyForCompleteSupplyOrder = true;
        });
    }

    /// <summary>Adds the soup, which Otis cooks when he has a ticket for it.</summary>
    private static void AddSoup(KitchenBuilder floor)
    {
        Hand(floor, "pad", new(1520, 668), new(100, 124), "", Chowder);
        floor.Station("tureen", new(1378, 668), new(150, 124), levels: 1, static _ => ("st-tureen", "st-tureen"), station =>
        {
            // Unlike the other serving stations, the tureen has no Receives; its soup comes from
            // the pot that VanContent sets up for Otis.
            station.Stocks().Serves();
            floor.Count(station, new(58, -8), "st-tureen-full");
            floor.Hint(station, new(0, -50), Serve, Chowder).onlyForCompleteSupplyOrder = true;
        }, lid: "st-lid-soup");
    }

    private static void AddMussels(KitchenBuilder floor)
    {
        Hand(floor, "bucket", new(1372, 972), s_Small, "pot", RawMussels, Mussels);
        floor.Station("pot", new(1436, 826), new(236, 130), levels: 3, LookOf("pot"), station =>
        {
            // Uses the same refill as the barrel but without the component for holding, so no hand
            // explains it either.
            Refill(station, "boiling");
            station.Receives("pot", [(0, RawMussels)], keeps: false).Serves();
            // Portions grow with the level as in the barrel, from two to four, all on the right
            // side of the pot.
            KitchenBuilder.Glasses(station, 0.5f, station.Level switch
            {
                1 => [new(42, -29), new(78, -15)],
                2 => [new(62, -48), new(38, -16), new(86, -16)],
                _ => [new(38, -48), new(84, -48), new(38, -16), new(86, -16)],
            });
            floor.Hint(station, new(60, -40), Serve, Mussels).onlyForCompleteSupplyOrder = true;
            floor.Special(station, new(-70, -116), Mussels);
        });
    }

    /// <summary>
    /// Without a station the trigger is tied to no object, as for the idle player.
    /// </summary>
    private static AnimationTrigger When(AnimationTriggerType type, SceneObject? station = null) =>
        new() { m_TriggerType = type, m_ObjectParam = station };

    /// <summary>
    /// Returns a function, so that the station can ask again for each level: LookOf("pan")(2) gives
    /// st-pan-2-idle and st-pan-2-work.
    /// </summary>
    private static Func<int, (string Idle, string Work)> LookOf(string station) =>
        level => ($"st-{station}-{level}-idle", $"st-{station}-{level}-work");

    /// <summary>
    /// Gives a station the filling shared by barrel and pot. The loop is a sound of this venue, the
    /// final one is common to the game.
    /// </summary>
    private static void Refill(KitchenStation station, string sound)
    {
        var refill = station.Template.AddComponent<FullRefillStationComponentView>().m_Component;
        (refill.stationRefillLoopSfx, refill.stationRefillFinishedSfx) =
            ($"{Sounds}{sound}", "event:/sfx/general_gameplay/griddle_done");
    }

    /// <summary>
    /// Short form for supplies that wait for a tap, which is why they get a hint ring.
    /// </summary>
    private static void Hand(
        KitchenBuilder floor, string name, Vector2 at, Vector2 size, string to, params int[] supplyIds) =>
        Hand(floor, name, at, size, to, byItself: false, supplyIds);

    /// <param name="supplyIds">Supplies that it hands out, and what they become.</param>
    private static void Hand(
        KitchenBuilder floor, string name, Vector2 at, Vector2 size, string to, bool byItself, params int[] supplyIds) =>
        floor.Station(name, at, size, levels: 1, _ => ($"st-{name}", $"st-{name}"), station =>
        {
            // The first id decides everything here, so at least one has to be passed; without any,
            // this index fails.
            var isTopping = supplyIds[0] is Cucumber or Mustard;
            station.Hands(supplyIds[0], [to], isTopping, byItself);
            if (!byItself)
                floor.Hint(station, new(0, -50), Fetch, supplyIds);
            // Placed near the upper left corner: a size of 124 by 124 gives (-37.2, -120). The
            // crate announces FriedFish, since raw fish is never served. Chips and mussels have
            // theirs at the rack and the pot, so their supplies are left out.
            if (supplyIds[0] is RawFish or Cucumber or Mustard or Herring or Onion or Chowder)
                floor.Special(station, new(-0.3f * size.X, 4 - size.Y), supplyIds[0] == RawFish ? FriedFish : supplyIds[0]);
        });
}
