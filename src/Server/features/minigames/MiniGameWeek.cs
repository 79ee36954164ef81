namespace Marrowick.Server;

/// <summary>
/// Schedule of the mini-games: one more opens each day, and all stay open until the end of the week. Each week begins
/// with a different one.
/// </summary>
internal static class MiniGameWeek
{
    /// <summary>Number of wins for the prize. Plays are free until then.</summary>
    public const int WinsRequired = 3;

    public const int PlayCostId = 7050;

    private const int PrizeId = 7040, GreatPrizeId = 7041;

    /// <summary>Index of the game that opens on Saturday.</summary>
    private const int DayOfGreatPrize = 5;

    /// <summary>
    /// Trial that opens all games of the week at its beginning; with the value "soon", from tomorrow on.
    /// </summary>
    private const string Trial = "arcade", Soon = "soon";

    /// <summary>All games of the week at that time, open or not.</summary>
    public static Opening[] Find(Turn turn, long moment)
    {
        var week = Calendar.RunAround(RunKind.MiniGames, moment);
        var games = turn.Rules.Get<MiniGameTable>().MiniGames.OrderBy(static game => game.Id).ToArray();
        var turned = Calendar.WeekOf(week.Start);
        return
        [
            .. Enumerable.Range(0, Math.Min(games.Length, week.Days)).Select(day => new Opening(
                week with { FirstDay = week.FirstDay + day, Days = week.Days - day },
                games[(int)((day + turned) % games.Length)], day == DayOfGreatPrize ? GreatPrizeId : PrizeId)
            {
                OpensAt = turn.Trial is { Name: Trial, Value: var value }
                    ? value == Soon ? Calendar.StartOfDay(Calendar.DayOf(turn.Now) + 1) : week.Start
                    : Calendar.StartOfDay(week.FirstDay + day),
            }),
        ];
    }

    public static Opening? FindOpening(Turn turn, int instanceId) => instanceId <= 0
        ? null
        : Array.Find(
            Find(turn, Calendar.StartOfDay(instanceId / Calendar.IdsPerDay)), opening => opening.Id == instanceId);

    /// <param name="Run">From the day it opens to the end of the week.</param>
    internal sealed record Opening(Run Run, MiniGameTable.Game Game, int RewardId)
    {
        /// <summary>Unix milliseconds.</summary>
        public long OpensAt { get; init; }

        public int Id => Run.Id;

        public bool IsOnAt(long moment) => moment >= OpensAt && moment < Run.End;

        /// <summary>Data for the game.</summary>
        public object Describe() => new
        {
            MiniGameid = Game.Id,
            InstanceId = Id,
            MiniGameNameLoc = Game.LocIdName,
            MiniGameDescLoc = Game.LocIdDescription,
            StartDate = OpensAt,
            EndDate = Run.End,
            UnlockLevel = new LevelPath(1, 3, 6),
            Game.Parameters,
            RewardIds = new[] { RewardId },
            CostToPlayId = PlayCostId,
            WinCondition = new[]
            {
                new Condition("winsrequired", "=", WinsRequired),
                Game.IsRace ? new Condition("target", ">", "enemy") : new Condition("target", ">=", Game.Targets[0]),
            },
            IncrementalDifficulty = Game.ByWins
                .Append(new("targets", string.Join(',', Game.Targets)))
                .Select(static list => (object)new Condition(list.Key, "pergameplayvalue", list.Value))
                .Concat(Game.Difficulty),
            DynamicCosts = Enumerable.Range(1, WinsRequired + 1)
                .Select(static play => new { Level = play, CostId = play > WinsRequired ? PlayCostId : 0 }),
            Assets = new[]
            {
                new Asset("bundle_minigames_scenes", $"MiniGameplay{Game.Id}", "scene,gameplay"),
                Picture("icon", "eventicon"),
                Picture("icon", "introactionbutton"),
                Picture("picture", "minigamecard"),
                Picture("picture", "eventimage"),
            },
        };

        private Asset Picture(string name, string tags) => new("bundle_minigames", $"minigame_{name}_{Game.Id}", tags);

        private sealed record Condition(string Type, string Rule, object Value);

        private sealed record Asset(string Bundle, string Name, string AssetTypeTags);
    }
}
