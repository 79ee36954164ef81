namespace Marrowick.Server;

/// <summary>Restaurants beside the story, which open when the player buys them.</summary>
internal static class BoughtVenues
{
    private const string Type = "restaurantRowVenueUnlock";

    [Grants(Type)]
    public static IEnumerable<ItemQuantity>? Open(Turn turn, ItemQuantity venue)
    {
        if (FindFirstLevel(turn, venue.RefId) is { } first)
            turn.State<LevelState>().Open(first);
        return null;
    }

    /// <summary>The game has no other way to hear of its levels before the next login.</summary>
    [AddsTo(AnswerPart.Every)]
    public static object? DescribeNews(Turn turn) => Array.Exists(turn.Granted, item => item.Type == Type)
        ? new { Venues = turn.Describe(AnswerPart.Player)["venues"] }
        : null;

    /// <summary>Once, and to those who have come far enough in the story.</summary>
    [Offers(Type)]
    public static bool IsOffered(Turn turn, ItemQuantity venue)
    {
        var levels = turn.State<LevelState>();
        return FindFirstLevel(turn, venue.RefId) is { } first
            && levels.Find(first) is null
            && (turn.Rules.Get<LevelTable>().FindLevel(first)!.MinVenueChapterLevel is not { } before
                || levels.IsPassed(before));
    }

    /// <summary>With which he can buy them now.</summary>
    public static PackageAnswer[] DescribePackages(Turn turn) =>
    [
        .. turn.Rules.Get<PackageTable>().Packages
            .Where(package => package.Looks?.ContainsKey("restaurantRowVenueId") == true
                && Packages.IsOffered(turn, package, turn.Now))
            .Select(package => Packages.Describe(turn, package)),
    ];

    /// <summary>Whoever begins after the whole story has them all.</summary>
    [Listener]
    public static void Prepare(Turn turn, PlayerPrepared player)
    {
        if (player.Last.CompareTo(turn.Rules.Get<LevelTable>().LevelsInOrder[^1]) < 0)
            return;
        foreach (var level in turn.Rules.Get<LevelTable>().BoughtLevels)
            turn.State<LevelState>().Open(level);
    }

    private static LevelPath? FindFirstLevel(Turn turn, int venueId) =>
        Array.Find(turn.Rules.Get<LevelTable>().BoughtLevels, level => level.VenueId == venueId);
}
