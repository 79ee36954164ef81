/*
 * Holds the configured bounds for showing placements repeatedly: a pause in seconds, a daily count
 * and an all-time count. The bounds are independent, and the Has methods tell only whether one is
 * configured, not whether it is reached.
 */
namespace Marrowick.Game;

/// <summary>Limits how often a group of placements is shown. Values below 1 mean no limit.</summary>
public sealed class PlacementLimit(
    int id, string? name, int cooldownInSeconds, int maxPlacementsPerDay, int maxPlacementsEver) : IObjectWithId<int>
{
    /// <summary>
    /// A missing bound is read as -1, which the Has methods treat as no limit, just like 0.
    /// </summary>
    public static readonly Func<DictParser, PlacementLimit> Parse = parser => new(
        parser.GetInt("id"),
        parser.GetOptString("name", ""),
        parser.GetOptInt("cooldownInSeconds", -1),
        parser.GetOptInt("maxPlacementsPerDay", -1),
        parser.GetOptInt("maxPlacementsEver", -1));

    public readonly int id = id;
    public readonly string name = name ?? "";
    public readonly int cooldownInSeconds = cooldownInSeconds;
    public readonly int maxPlacementsPerDay = maxPlacementsPerDay;
    public readonly int maxPlacementsEver = maxPlacementsEver;

    public int Id => id;

    public bool HasCooldown() => cooldownInSeconds > 0;

    public bool HasDailyLimit() => maxPlacementsPerDay > 0;

    public bool HasAllTimeLimit() => maxPlacementsEver > 0;
}
