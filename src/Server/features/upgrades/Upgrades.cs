using System.Text.Json;

namespace Marrowick.Server;

/// <summary>The player's upgrades.</summary>
internal static class Upgrades
{
    public const string Type = "upgrade";

    private const int FirstLevel = 1;

    /// <summary>Pearls that the player gets for an upgrade that they already own.</summary>
    private const int GemsInstead = 3;

    /// <summary>
    /// Upgrades in unlocked venues, and the number of rewards for them that wait there. Contains only what was upgraded or
    /// learned.
    /// </summary>
    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new
    {
        Venues = VenueProgress.Read(turn).Select(venue => new
        {
            venue.Id,
            Supplies = Owned(turn, venue.Id, UpgradeKind.Supply),
            Stations = Owned(turn, venue.Id, UpgradeKind.Station),
            UpgradeMilestonesCollected = FindCollected(turn, venue.Id),
            UpgradeMilestonesToCollect = turn.Rules.Get<UpgradeTable>().MilestonesOf(venue.Id, CountOwned(turn, venue.Id))
                .Count(milestone => !FindCollected(turn, venue.Id).Contains(milestone.Upgrades)),
        }),
    };

    /// <summary>Numbers of upgrades in the venue whose rewards the player has taken.</summary>
    public static List<int> FindCollected(Turn turn, int venueId) =>
        turn.State<UpgradeState>().Milestones.GetValueOrDefault(venueId) ?? [];

    public static int LevelOf(Turn turn, UpgradeKind kind, int id) =>
        kind == UpgradeKind.Supply && Array.Find(turn.Rules.Get<UpgradeTable>().Supplies, thing => thing.Id == id)
            is { IsComposed: true } dish
            ? ComposedLevelOf(turn, dish)
            : turn.State<UpgradeState>().Of(kind).GetValueOrDefault(id, FirstLevel);

    /// <summary>Level of a served dish. For composed dishes, each combination of part levels is a level.</summary>
    public static int LevelOfDish(Turn turn, int id)
    {
        var dishes = turn.Rules.Get<UpgradeTable>().Supplies;
        if (Array.Find(dishes, dish => dish.Id == id) is not { IsComposed: true } composed)
            return LevelOf(turn, UpgradeKind.Supply, id);
        var (level, weight) = (FirstLevel, 1);
        foreach (var part in composed.Composition!)
        {
            level += (LevelOfDish(turn, part) - FirstLevel) * weight;
            weight *= Array.Find(dishes, dish => dish.Id == part)?.Levels.Length ?? 1;
        }
        return composed.Find(level) is null ? FirstLevel : level;
    }

    public static PlayerUpgrade[] Owned(Turn turn, int venueId, UpgradeKind kind) =>
    [
        .. ThingsOf(turn, venueId, kind)
            .Select(thing => new PlayerUpgrade(thing.Id, LevelOf(turn, kind, thing.Id)))
            .Where(upgrade => upgrade.Level > FirstLevel
                || kind == UpgradeKind.Supply && Kitchens.HasLearned(turn, upgrade.Id)),
    ];

    /// <summary>Everything that can be upgraded in the venue.</summary>
    public static IEnumerable<UpgradeTable.Thing> ThingsOf(Turn turn, int venueId, UpgradeKind kind) =>
        turn.Rules.Get<UpgradeTable>().Of(kind).Where(thing => thing.VenueId == venueId && !thing.IsComposed);

    /// <summary>Number of upgrades that the player owns in the venue.</summary>
    public static int CountOwned(Turn turn, int venueId) => Enum.GetValues<UpgradeKind>()
        .SelectMany(kind => Owned(turn, venueId, kind))
        .Sum(upgrade => upgrade.Level - FirstLevel);

    /// <summary>Number of upgrades that exist in the venue.</summary>
    public static int CountAll(Turn turn, int venueId) => Enum.GetValues<UpgradeKind>()
        .SelectMany(kind => ThingsOf(turn, venueId, kind))
        .Sum(thing => thing.Levels.Length - 1);

    /// <summary>Next level; null at the highest one.</summary>
    public static UpgradeTable.Level? FindNext(Turn turn, UpgradeKind kind, UpgradeTable.Thing thing) =>
        thing.Find(LevelOf(turn, kind, thing.Id) + 1);

    public static bool IsOpen(Turn turn, LevelPath opening) =>
        opening.LevelId == 0 || turn.State<LevelState>().Find(opening) is not null;

    public static void Raise(Turn turn, UpgradeKind kind, int id, int level)
    {
        turn.State<UpgradeState>().Of(kind)[id] = level;
        turn.Tell(new Upgraded(kind, id, level));
    }

    [Grants(Type)]
    public static IEnumerable<ItemQuantity>? Add(Turn turn, ItemQuantity item)
    {
        var data = ReadData(item);
        if (item.RefId == 0)
            return KitchenStore.Surprise(turn, data);
        if (LevelOf(turn, data.Kind, item.RefId) >= data.Level)
            return [ItemQuantity.Gems(GemsInstead)];
        Raise(turn, data.Kind, item.RefId, data.Level);
        return null;
    }

    /// <summary>Returns whether the store has the level, too, and the player does not.</summary>
    [Offers(Type)]
    public static bool IsOffered(Turn turn, ItemQuantity item)
    {
        var data = ReadData(item);
        if (item.RefId == 0)
            return Ladder.HasOpened(turn, Kitchens.Opening);
        var thing = turn.Rules.Get<UpgradeTable>().Of(data.Kind).Single(thing => thing.Id == item.RefId);
        return IsOpen(turn, thing.OpeningOf(thing.Find(data.Level)!)) && LevelOf(turn, data.Kind, item.RefId) < data.Level;
    }

    private static UpgradeData ReadData(ItemQuantity item) =>
        JsonSerializer.Deserialize<UpgradeData>(item.Data!, JsonFormat.Options)!;

    /// <summary>Each combination of part levels is a level, as in the game.</summary>
    private static int ComposedLevelOf(Turn turn, UpgradeTable.Thing dish)
    {
        var (level, weight) = (FirstLevel, 1);
        foreach (var part in dish.Composition!)
        {
            level += (LevelOf(turn, UpgradeKind.Supply, part) - FirstLevel) * weight;
            weight *= Array.Find(turn.Rules.Get<UpgradeTable>().Supplies, thing => thing.Id == part)?.Levels.Length ?? 1;
        }
        return dish.Find(level) is null ? FirstLevel : level;
    }
}
