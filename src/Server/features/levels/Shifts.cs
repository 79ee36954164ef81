namespace Marrowick.Server;

/// <summary>What starts and ends of shifts do to a player.</summary>
internal static class Shifts
{
    /// <param name="boosts">The ids of those that the player would like to take along.</param>
    public static LevelPlay Start(Turn turn, LevelPath path, params int[] boosts)
    {
        var state = turn.State<LevelState>();
        if (state.Find(path) is null || turn.Rules.Get<LevelTable>().FindLevel(path) is not { } level)
            throw new RefusedException($"level {path} is locked");
        if (state.Plays is [.., { State: LevelPlay.Stage.Open } left])
        {
            Leave(turn, left);
            left.State = LevelPlay.Stage.Left;
        }

        var energy = Energy.Read(turn);
        Energy.Use(turn, Totems.IsActive(turn, Totems.FreePlay) ? 0 : level.EnergyCost);
        var taken = Boosts.Take(turn, path, boosts);
        var stations = turn.Rules.Get<LevelTable>().FindChapter(path)!.StationIds;
        var id = turn.NewId();
        var play = new LevelPlay
        {
            Id = id,
            Level = path,
            StartedAt = turn.Now,
            StartedBy = turn.CallId,
            StartedIn = turn.RunId,
            EnergyBefore = energy,
            StartCosts = Boosts.PriceOf(taken),
            Parties = Boosts.Hurry(MakeParties(turn, path, id), taken, path.VenueId),
            Boosts = Array.ConvertAll(taken, boost => boost.Id),
            StationLevels = stations.ToDictionary(
                station => station, station => Upgrades.LevelOf(turn, UpgradeKind.Station, station)),
        };
        state.Add(play);
        return play;
    }

    /// <summary>The game does not know of the shift that its last call started, so it costs nothing.</summary>
    [Listener]
    public static void TakeBack(Turn turn, AnswerLost lost)
    {
        if (turn.State<LevelState>().Plays is not [.., { State: LevelPlay.Stage.Open } play]
            || play.StartedBy != lost.CallId)
            return;
        if (play.EnergyBefore is { } energy)
            Energy.Set(turn, energy);
        Inventory.Return(turn, play.StartCosts);
        Settle(turn, play);
    }

    [Listener]
    public static void Say(Turn turn, BusyQuestion question)
    {
        if (turn.State<LevelState>().Plays is [.., { State: LevelPlay.Stage.Open } play])
            question.IsBusy |= play.StartedAt >= question.LoggedInAt;
    }

    /// <summary>The player has given up.</summary>
    public static void Quit(Turn turn, LevelPlay play)
    {
        Leave(turn, play);
        play.Rewards = turn.Granted;
        Settle(turn, play);
    }

    /// <summary>Pays what the shift has brought.</summary>
    public static void Finish(Turn turn, LevelPlay play, LevelResult result)
    {
        Leave(turn, play);
        var progress = turn.State<LevelState>().Open(play.Level);
        var level = turn.Rules.Get<LevelTable>().FindLevel(play.Level);
        var points = result.PointsFor(level);
        var won = (level?.WinConditions ?? [])
            .Where(condition => points >= condition.Target && !progress.Stars.Contains(condition.Star))
            .ToArray();
        progress.Stars = [.. progress.Stars.Concat(won.Select(condition => condition.Star)).Order()];
        progress.HighScore = Math.Max(progress.HighScore, points);
        turn.State<LevelState>().Finished++;
        LevelUnlocks.Open(turn);

        var rewards = won.SelectMany(condition => new[] { condition.RewardId, condition.ExtraRewardId });
        turn.Grant([
            ItemQuantity.Coins(result.Coins), .. result.Loot, .. rewards.Where(id => id > 0).Select(Rewards.ById),
        ]);
        turn.Tell(new LevelFinished(play.Level, result) { NewGoals = [.. won.Select(condition => condition.Star)] });
        Characters.Serve(turn, play.Level.VenueId, result.Deeds);
        play.Rewards = turn.Granted;
        Settle(turn, play);
    }

    private static Party[] MakeParties(Turn turn, LevelPath path, string playId)
    {
        var number = turn.State<LevelState>().Finished + 1;
        var hasLoot = Totems.IsActive(turn, Totems.GoldDrop)
            || number % turn.Rules.Get<PartyTable>().Parties.ShiftsPerLoot == 0;
        return new PartyMaker(
            turn.Rules, path, Kitchens.FindStations(turn, path), id => Upgrades.LevelOfDish(turn, id),
            guest => Loyalty.Apply(turn, path.VenueId, guest), hasLoot, playId).Make();
    }

    /// <summary>An attempt counts once, however it ends.</summary>
    private static void Leave(Turn turn, LevelPlay play)
    {
        if (play.State == LevelPlay.Stage.Open)
            turn.State<LevelState>().Open(play.Level).Attempts++;
    }

    private static void Settle(Turn turn, LevelPlay play)
    {
        play.State = LevelPlay.Stage.Settled;
        play.SettledIn = turn.SessionId;
        play.Parties = [];
    }
}
