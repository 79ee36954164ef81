namespace Marrowick.Server;

/// <summary>Restaurants outside the story, which players can buy.</summary>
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

    /// <summary>
    /// Tells the game about the levels of a restaurant that was just bought; otherwise it would learn of them only at
    /// the next login.
    /// </summary>
    [AddsTo(AnswerPart.Every)]
    public static object? DescribeNews(Turn turn) => Array.Exists(turn.Granted, item => item.Type == Type)
        ? new { Venues = turn.Describe(AnswerPart.Player)["venues"] }
        : null;

    /// <summary>Only once, and after enough progress in the story.</summary>
    [Offers(Type)]
    public static bool IsOffered(Turn turn, ItemQuantity venue)
    {
        var levels = turn.State<LevelState>();
        return FindFirstLevel(turn, venue.RefId) is { } first
            && levels.Find(first) is null
            && (turn.Rules.Get<LevelTable>().FindLevel(first)!.MinVenueChapterLevel is not { } before
                || levels.IsPassed(before));
    }

    /// <summary>Packages that sell restaurants to the player now.</summary>
    public static PackageAnswer[] DescribePackages(Turn turn) =>
    [
        .. turn.Rules.Get<PackageTable>().Packages
            .Where(package => package.Looks?.ContainsKey("restaurantRowVenueId") == true
                && Packages.IsOffered(turn, package, turn.Now))
            .Select(package => Packages.Describe(turn, package)),
    ];

    /// <summary>Returns whether the player has a level of theirs that was never won.</summary>
    public static bool HasNewLevels(Turn turn) => turn.State<LevelState>().Progress.Exists(level =>
        level.Stars.Length == 0 && turn.Rules.Get<LevelTable>().BoughtLevels.Contains(level.Level));

    /// <summary>
    /// Players prepared to the end of the story own them all, and have won their levels up to the one asked for.
    /// </summary>
    [Listener]
    public static void Prepare(Turn turn, PlayerPrepared player)
    {
        if (player.Last.CompareTo(turn.Rules.Get<LevelTable>().LevelsInOrder[^1]) < 0)
            return;
        foreach (var level in turn.Rules.Get<LevelTable>().BoughtLevels)
        {
            var progress = turn.State<LevelState>().Open(level);
            if (level.VenueId != player.Last.VenueId || level.CompareTo(player.Last) <= 0)
                progress.Stars = [.. turn.Rules.Get<LevelTable>().FindLevel(level)!.WinConditions.Select(goal => goal.Star)];
        }
    }

    private static LevelPath? FindFirstLevel(Turn turn, int venueId) =>
        Array.Find(turn.Rules.Get<LevelTable>().BoughtLevels, level => level.VenueId == venueId);
}
