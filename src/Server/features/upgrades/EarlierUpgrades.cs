namespace Marrowick.Server;

/// <summary>
/// Upgrades of a prepared player: those of earlier chapters, for half of the coins, as real players have them. Their
/// rewards are long spent.
/// </summary>
internal static class EarlierUpgrades
{
    [Listener]
    public static void Prepare(Turn turn, PlayerPrepared player)
    {
        if (!player.IsNew || turn.Trial is not null)
            return;
        var table = turn.Rules.Get<UpgradeTable>();
        var upgrades =
            from kind in Enum.GetValues<UpgradeKind>()
            from thing in table.Of(kind)
            where !thing.IsComposed
            from level in thing.Levels
            where level.Cost is { Length: > 0 }
            let opening = thing.OpeningOf(level)
            where (opening with { LevelId = 0 }).CompareTo(player.Last with { LevelId = 0 }) < 0
                && Upgrades.IsOpen(turn, opening)
            orderby kind, opening, level.Number
            select (kind, thing, level);
        var coins = ItemQuantity.Coins(0);
        var budget = Inventory.Count(turn, coins.Type, coins.RefId) / 2;
        foreach (var (kind, thing, level) in upgrades.ToArray())
        {
            var price = level.Cost!.Sum(static cost => cost.Quantity);
            if (price > budget || Upgrades.LevelOf(turn, kind, thing.Id) != level.Number - 1)
                continue;
            budget -= price;
            turn.Pay(level.Cost!);
            Upgrades.Raise(turn, kind, thing.Id, level.Number);
        }
        foreach (var venueId in turn.State<LevelState>().Progress.Select(static level => level.Level.VenueId).Distinct())
        {
            turn.State<UpgradeState>().Milestones[venueId] =
                [.. table.MilestonesOf(venueId, Upgrades.CountOwned(turn, venueId)).Select(static row => row.Upgrades)];
        }
    }
}
