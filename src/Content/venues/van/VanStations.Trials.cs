/*
 * Adds trial versions of the pans, boards, chopping block and barrel at the places of the ordinary
 * ones, and a line of guests. Add calls AddTrials last, and the ids, LookOf, Refill and
 * ShowHolding come from the rest of the class. The griddles fry fish and send it under the name
 * "board" to the slates, which serve it.
 */
using Marrowick.Game;
using static Marrowick.Game.ModStationComponent;

namespace Marrowick.Content;

/// <remarks>
/// Sample stations that replace others in a trial of the server: features that the van does not need.
/// </remarks>
internal static partial class VanStations
{
    private const int Punch = 1029;

    private static void AddTrials(KitchenBuilder floor)
    {
        // The tray and the first place match the van's third hatch place, 330 + 260 * 2 = 850.
        floor.HatchLine("line", tray: new(850, 486), foot: 572, new(850, 550), new(590, 508), new(400, 496));
        // The griddles have one level but borrow the pan's pictures of level 2.
        foreach (var (name, x) in new[] { ("left_griddle", 545), ("right_griddle", 765) })
            floor.Station(name, new(x, 826), new(176, 138), levels: 1, static _ => LookOf("pan")(2), station =>
            {
                station.Receives("pan", [(-1, RawFish)]).SendsTo("board").Burns(BurntFish).Slot(new(-2, -86), 0.8f);
                // A tap sends the fish off, and the pair turns it into a roll on the way, so the
                // slates take FishRoll and need no bun.
                station.Works(ModInvokeType.Immediate, ModInvokeType.Tap, $"{Sounds}fried", (RawFish, FriedFish))
                    .outputModActions = KitchenStation.ActionsOf((FriedFish, FishRoll));
                floor.Hint(station, new(0, -70), Prepare);
            });
        foreach (var (name, x) in new[] { ("left_slate", 555), ("right_slate", 755) })
            floor.Station(name, new(x, 668), new(176, 124), levels: 1, static _ => ("st-board", "st-board"), station =>
            {
                station.Receives("board", [(-1, FishRoll), (0, Cucumber), (0, Mustard)]).BuildsOn(FishRoll)
                    .HandsOver().Serves().Discards().Slot(new(0, -68), 0.98f);
                station.Template.AddComponent<GalleryTrays>();
                floor.Hint(station, new(0, -56), Serve).onlyForCompleteSupplyOrder = true;
            });
        floor.Station("soup_block", new(300, 972), new(170, 130), levels: 1, LookOf("block"), station =>
        {
            station.Receives("block", [(-1, Potato)]).Slot(new(-22, -70), 0.74f);
            // Each product is the next input: three taps turn a potato into halves, slices and
            // chowder.
            station.Works(
                ModInvokeType.Tap, ModInvokeType.Immediate, $"{Sounds}chop", (Potato, Halves), (Halves, Slices),
                (Slices, Chowder));
            floor.Hint(station, new(0, -50), Prepare);
        });
        floor.Station("punch_barrel", new(120, 826), new(190, 270), levels: 1, LookOf("barrel"), station =>
        {
            Refill(station, "pouring");
            // Leaves decayRate as the component has it, whereas the lemonade barrel sets it to 0.
            station.Template.AddComponent<FullRefillStationTapHoldFillComponentView>();
            station.Serves();
            KitchenBuilder.Glasses(station, 0.56f, new(-28, -18), new(28, -18));
            floor.Hint(station, new(0, -60), Serve, Punch);
            floor.ShowFilling(station);
            ShowHolding(floor, station);
        });
    }
}
