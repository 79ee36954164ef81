namespace Marrowick.Server;

/// <summary>
/// New players with progress, for tests and development. They are created by the normal rules, and levels that do not
/// exist yet count as passed.
/// </summary>
internal static class PreparedPlayers
{
    /// <summary>Last passed level by name.</summary>
    private static readonly Dictionary<string, LevelPath?> s_Names = new()
    {
        ["new"] = null,
        ["first"] = new(1, 1, 10),
        ["diner"] = new(1, 4, 5),
        ["pizzeria"] = new(2, 2, 10),
        ["all"] = new(3, 2, 5),
    };

    /// <summary>Last level that the player has passed; null for a new one.</summary>
    /// <param name="name">See <see cref="ServerOptions.Player"/>.</param>
    /// <exception cref="ArgumentException">There is no such prepared player.</exception>
    public static LevelPath? FindLastLevel(string? name)
    {
        if (s_Names.TryGetValue(name ?? "new", out var last))
            return last;
        try
        {
            var next = LevelPath.Parse(name!);
            return next with { LevelId = next.LevelId - 1 };
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            var known = string.Join(", ", s_Names.Keys);
            throw new ArgumentException(
                $"There is no prepared player {name}. There are {known}, and levels such as 1-2-5.", fault);
        }
    }

    /// <summary>Wins every level up to the last one with all stars, and gives everything needed for that.</summary>
    public static void Prepare(Turn turn, LevelPath last)
    {
        var passed = WinLevels(turn, last, int.MaxValue);
        turn.Tell(new PlayerPrepared(last, passed, IsNew: true));
        turn.State<EnergyState>().Balance = null;
    }

    /// <summary>Advances an existing player: adds only what is missing.</summary>
    /// <param name="stars">Number of stars to win in each level.</param>
    public static void Advance(Turn turn, LevelPath last, int stars) =>
        turn.Tell(new PlayerPrepared(last, WinLevels(turn, last, stars), IsNew: false));

    /// <returns>Levels that were not passed before.</returns>
    private static LevelPath[] WinLevels(Turn turn, LevelPath last, int stars)
    {
        var (levels, state, ladder) = (turn.Rules.Get<LevelTable>(), turn.State<LevelState>(), turn.State<LadderState>());
        if (last.CompareTo(ladder.PreparedUpTo) > 0)
            ladder.PreparedUpTo = last;
        var passed = new List<LevelPath>();
        var coins = 0;
        foreach (var path in levels.LevelsInOrder.Where(path => LevelTable.IsOfStory(path) && path.CompareTo(last) <= 0))
        {
            var level = levels.FindLevel(path)!;
            var goals = level.WinConditions.Take(stars).ToArray();
            var points = goals[^1].Target;
            // A level with another kind of goal earns about as many coins as the previous one.
            coins = level.Goal == "Coins" ? points : coins;
            if (state.Find(path)?.Stars.Length >= goals.Length)
                continue;
            if (!state.IsPassed(path))
                passed.Add(path);
            Shifts.Finish(turn, new LevelPlay { Level = path }, new LevelResult(coins, points, points, [], []));
        }
        return [.. passed];
    }
}
