/*
 * Holds one placement rule from the static config, with the triggers, dates and limits that apply
 * to it. Parse builds the object first, and its limits stay empty until DoPostProcessing looks
 * them up by id in contentPlacementLimits, so code that reads limits must run after that step. The
 * trigger checks look only at triggerTypes, not at ignore, the dates or the limits.
 */
namespace Marrowick.Game;

/// <summary>Rule for showing content automatically on the town map. Lower priority values come first.</summary>
public sealed class Placement(
    ContentType type, int id, string? name, PlacementTriggerType[]? triggerTypes, int[]? limitIds, bool ignore,
    int priority, DateTime startDate, DateTime endDate, int context_int, string? context_str)
    : IObjectWithId<int>, IPostProcessableObject<StaticConfig>
{
    public static readonly Func<DictParser, Placement> Parse = ParseImpl;

    public readonly ContentType type = type;
    public readonly int id = id;
    public readonly string name = name ?? "";
    public readonly PlacementTriggerType[] triggerTypes = triggerTypes ?? [];
    public readonly int[] limitIds = limitIds ?? [];
    public readonly bool ignore = ignore;
    public readonly int priority = priority;
    public readonly DateRange activeDateRange = new(startDate, endDate);

    // Parameters for the content.
    public readonly int context_int = context_int;
    public readonly string context_str = context_str ?? "";

    public int Id => id;

    /// <summary>One entry per id; null for unknown ids.</summary>
    public PlacementLimit?[] limits { get; private set; } = [];

    public void DoPostProcessing(StaticConfig staticConfig) => ResolveLimits(staticConfig.contentPlacementLimits);

    /// <summary>
    /// Keeps the order and length of limitIds, so limits[i] belongs to limitIds[i]. With ids [3, 9]
    /// and only 3 known, the result is [limit 3, null].
    /// </summary>
    internal void ResolveLimits(IReadOnlyDictionary<int, PlacementLimit> all) =>
        limits = [.. limitIds.Select(limitId => FindLimit(all, limitId))];

    public bool HasTriggerType(PlacementTriggerType triggerType) => triggerTypes.Contains(triggerType);

    /// <summary>
    /// One shared trigger is enough; null or an empty array gives false.
    /// </summary>
    public bool HasAnyTriggerType(PlacementTriggerType[]? others)
    {
        // Plain loop, as all placements are checked in every frame in town.
        foreach (var other in others ?? [])
        {
            if (HasTriggerType(other))
                return true;
        }
        return false;
    }

    public override string ToString() => $"{type}: {name}";

    private static Placement ParseImpl(DictParser parser)
    {
        var dates = parser.GetParsedObject("activeDateRange", DateRange.Parse);
        // Arguments are positional, and id and priority are both int, so swapping them would still
        // compile. A rule without a priority gets int.MaxValue, the last place in the order.
        return new Placement(
            parser.GetEnum("type", ContentTypeUtils.Parse),
            parser.GetInt("id"),
            parser.GetOptString("name", ""),
            parser.GetEnumArray("triggerTypes", PlacementTriggerTypeUtils.Parse),
            parser.GetIntArray("limitIds"),
            parser.GetOptBool("ignore", false),
            parser.GetOptInt("priority", int.MaxValue),
            dates.startDate,
            dates.endDate,
            parser.GetOptInt("contextInt", 0),
            parser.GetOptString("contextStr", ""));
    }

    private PlacementLimit? FindLimit(IReadOnlyDictionary<int, PlacementLimit> all, int limitId)
    {
        var limit = all.GetValueOrDefault(limitId);
        if (limit == null)
        {
            // Logs and goes on, so one unknown id does not stop the other limits from resolving.
            DebugUtils.LogError(
                $"Content placement with id '{id}' references non-existant placement limit with id '{limitId}'!");
        }
        return limit;
    }
}
