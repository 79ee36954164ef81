/*
 * Computes how a shift changes the player, without saving anything: each method returns new
 * records. Start takes the energy and makes the parties; after that a shift is taken back, quit or
 * finished. Quit and Finish share the counting of attempts, which depends on the state of the
 * play.
 */
namespace Marrowick.Server;

/// <summary>What starts and ends of shifts do to a player.</summary>
internal static class Shifts
{
    public static (PlayerRecord Player, Play Play) Start(
        RuleBook rules, PlayerRecord player, LevelPath path, string playId, long now)
    {
        // The level must be open to the player and still exist in the rules, since a saved game
        // can hold levels that were removed.
        if (player.FindLevel(path) is null || rules.FindLevel(path) is not { } level)
            throw new RefusedException($"level {path} is locked");
        var energy = player.Energy.At(now, rules.Constants.EnergyRegenerationRatePerMin);
        if (energy.Energy < level.EnergyCost)
            throw new RefusedException("there is too little energy");

        var parties = new PartyMaker(rules, path, player.VenueOf(path).Supplies, playId).Make();
        // EnergyBefore is the balance from before regeneration was applied, so TakeBack restores
        // it exactly, its time included.
        return (
            player with { Energy = energy with { Energy = energy.Energy - level.EnergyCost } },
            new Play(playId, path, now, PlayState.Open, parties, EnergyBefore: player.Energy));
    }

    /// <summary>The shift has never reached the player, so he has not paid for it.</summary>
    public static PlayerRecord TakeBack(PlayerRecord player, Play play) =>
        player with { Energy = play.EnergyBefore ?? player.Energy };

    /// <summary>The player has given up, or has gone on to another shift.</summary>
    public static PlayerRecord Quit(PlayerRecord player, Play play) =>
        play.State == PlayState.Open ? CountAttempt(player, play.Level) : player;

    /// <summary>Answers also what the player gets.</summary>
    public static (PlayerRecord Player, ItemQuantity[] Rewards) Finish(
        RuleBook rules, PlayerRecord player, Play play, Takings takings)
    {
        // Must come before the level is read: the level is written back below, and an older copy
        // would undo the new attempt. A play that was already left is not counted again.
        player = Quit(player, play);
        var level = player.FindLevel(play.Level)!;
        var shift = rules.FindLevel(play.Level);
        var points = takings.PointsFor(shift);
        // Pays for newly won stars only. With targets 100, 200 and 300, 250 points and star 1
        // already held, just star 2 is won. A level gone from the rules gives no stars, but coins
        // and loot still count.
        var won = (shift?.WinConditions ?? [])
            .Where(condition => points >= condition.Target && !level.WinConditionsMet.Contains(condition.Star))
            .ToArray();

        var rewardIds = won.SelectMany(condition => new[] { condition.RewardId, condition.ExtraRewardId });
        ItemQuantity[] all = [ItemQuantity.Coins(takings.Coins), .. takings.Loot, .. rules.ContentsOf(rewardIds)];
        // Lines of zero are dropped first, so a shift without coins reports no coin line.
        var rewards = ItemQuantity.Join(all.Where(item => item.Quantity > 0));
        player = player.Receive(rewards).With(play.Level, level with
        {
            WinConditionsMet = [.. level.WinConditionsMet.Concat(won.Select(condition => condition.Star)).Order()],
            HighScore = Math.Max(level.HighScore, points),
        });
        // Comes last, because the stars just stored decide whether the next level opens.
        return (Doors.Open(rules, player), rewards);
    }

    private static PlayerRecord CountAttempt(PlayerRecord player, LevelPath path)
    {
        // The level must be open in the player's record.
        var level = player.FindLevel(path)!;
        return player.With(path, level with { Attempts = level.Attempts + 1 });
    }
}
