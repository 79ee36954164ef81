/*
 * Holds a player's whole state as an immutable record: each change returns a copy, which the
 * caller must keep. Inventory changes run through Receive, where lines of the same sort are
 * merged, and level changes through ChangeChapters, which rebuilds the venues.
 */
namespace Marrowick.Server;

/// <summary>All that a player has and has reached, as the game gets it at login.</summary>
internal sealed record PlayerRecord(
    string Id,
    string Name,
    string CreatedAt,
    Outfit Avatar,
    Outfit Closet,
    ItemQuantity[] Inventory,
    EnergyBalance Energy,
    VenueProgress[] Venues,
    CharacterData[] Characters)
{
    public NeighborhoodProgress[] Neighborhoods =>
        [.. Venues.GroupBy(venue => venue.NeighborhoodId, venue => venue.TotalStarsEarned, NeighborhoodProgress.Sum)];

    /// <summary>
    /// Throws when the player does not have the venue, so check with FindLevel first, as
    /// Shifts.Start does.
    /// </summary>
    public VenueProgress VenueOf(LevelPath path) => Venues.First(venue => venue.Id == path.VenueId);

    /// <summary>None while the level is locked.</summary>
    public LevelProgress? FindLevel(LevelPath path) =>
        Venues.FirstOrDefault(venue => venue.Id == path.VenueId)?.Chapters
            .FirstOrDefault(chapter => chapter.Id == path.ChapterId)?.Levels
            .FirstOrDefault(level => level.Id == path.LevelId);

    /// <summary>
    /// A sort that is missing from the inventory counts as 0.
    /// </summary>
    public bool CanPay(ItemQuantity[] costs) =>
        costs.All(cost => Inventory.Where(cost.IsOfSameSort).Sum(line => line.Quantity) >= cost.Quantity);

    /// <summary>
    /// Adds negative lines: 50 coins and a cost of 20 join to 30. Ask CanPay first, as nothing here
    /// stops a quantity from falling below zero.
    /// </summary>
    public PlayerRecord Pay(ItemQuantity[] costs) =>
        Receive(Array.ConvertAll(costs, cost => cost with { Quantity = -cost.Quantity }));

    public PlayerRecord Receive(ItemQuantity[] items) =>
        this with { Inventory = ItemQuantity.Join([.. Inventory, .. items]) };

    /// <summary>
    /// Replaces an open level and never adds one: a path that is not in the record changes nothing.
    /// </summary>
    public PlayerRecord With(LevelPath path, LevelProgress level) => ChangeChapters((venueId, chapter) =>
        (venueId, chapter.Id) != (path.VenueId, path.ChapterId)
            ? chapter
            : chapter with { Levels = Array.ConvertAll(chapter.Levels, old => old.Id == path.LevelId ? level : old) });

    /// <param name="change">Gets the id of the venue, too.</param>
    public PlayerRecord ChangeChapters(Func<int, ChapterProgress, ChapterProgress> change) => this with
    {
        Venues = Array.ConvertAll(Venues, venue => venue with
        {
            Chapters = Array.ConvertAll(venue.Chapters, chapter => change(venue.Id, chapter)),
        }),
    };
}
