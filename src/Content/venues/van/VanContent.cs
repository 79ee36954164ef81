using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Inside of the fish van: raw food is at the bottom and finished food at the top, so all food moves upwards.
/// </summary>
internal sealed class VanContent() : VenueContent("van", id: 10)
{
    /// <summary>Station of Otis, who only has a pot.</summary>
    private const int Pot = 1068;

    protected override Venue.Archetype Archetype => Venue.Archetype.FoodTruck;

    protected override VenueBuilder Furnish(ContentBuild build)
    {
        var floor = new KitchenBuilder(this, build);
        floor.People = 1.08f;
        floor.Fittings(
            ("van-side-left", 0, 0, 1), ("van-side-right", 0, 0, 1), ("van-quay", 0, 0, 1), ("van-wall", 0, 0, 1));
        // Guests come in behind this partition.
        floor.Partition("van-corner", foot: 562);
        floor.RaiseVignette(foot: 563);
        floor.Partition("van-counter", foot: 568);
        floor.Bystander(new(108, 536), foot: 565, NellContent.Idle);
        floor.Cook(new(1428, 512), stations: [Pot]);
        floor.CooksPot(new(1428, 486), foot: 570, 0.86f, Pot, "station-soup_pot");
        floor.Tickets(rail: new(1548, 166), clock: new(1330, 300), Pot);

        // Newcomers walk behind those who are being served.
        floor.Quay(new(200, 536));
        for (var i = 0; i < 4; i++)
            floor.HatchPlace(i + 1, new(330 + 260 * i, 550), tray: new(330 + 260 * i, 486), foot: 572);
        VanStations.Add(floor);
        return floor;
    }
}
