namespace Marrowick.Server;

/// <summary>
/// Upgrades of a prepared player: the dishes of earlier chapters, so that about as many coins are left as real players
/// have. Their rewards are long spent.
/// </summary>
internal static class EarlierUpgrades
{
    [Listener]
    public static void Prepare(Turn turn, PlayerPrepared player)
    {
        if (!player.IsNew || turn.Trial is not null)
            return;
        var table = turn.Rules.Get<UpgradeTable>();
        foreach (var dish in table.Supplies.Where(static dish => !dish.IsComposed))
        {
            foreach (var level in dish.Levels
                .Where(level => level.Cost is { Length: > 0 } && IsEarlier(dish.OpeningOf(level))))
            {
                turn.Pay(level.Cost!);
                Upgrades.Raise(turn, UpgradeKind.Supply, dish.Id, level.Number);
            }
        }
        foreach (var venueId in table.Supplies.Select(static dish => dish.VenueId).Distinct())
        {
            turn.State<UpgradeState>().Milestones[venueId] =
                [.. table.MilestonesOf(venueId, Upgrades.CountOwned(turn, venueId)).Select(static row => row.Upgrades)];
        }

        bool IsEarlier(LevelPath opening) => turn.State<LevelState>().IsPassed(opening)
            && (opening with { LevelId = 0 }).CompareTo(player.Last with { LevelId = 0 }) < 0;
    }
}
