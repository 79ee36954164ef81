/*
 * Holds one player's daily goals and answers what is done, claimable, swappable or expired.
 * ParseFrom joins the goals and the swap cost from one response. currentGoalIndex drives the rest:
 * goals before it count as complete, only the goal at it can be swapped, and an index past the end
 * means that no goal is current. The fields are readonly, so new progress needs a newly parsed
 * set.
 */
namespace Marrowick.Game;

/// <summary>Daily goals, completed one after the other.</summary>
public sealed class DailyGoalSet(DictParser parser, ItemQuantity[] swapCost)
{
    /// <summary>Goal number that refers to the whole set.</summary>
    public const int META_GOAL_NUMBER = 0;

    /// <summary>
    /// IsValidType compares against this count, which works only while the values of Type run from
    /// 0 without gaps.
    /// </summary>
    public static readonly int kNumTypes = Enum.GetValues<Type>().Length;

    public readonly Type type = ParseType(parser.GetOptString("venueType", "standard"));
    public readonly string playerId = parser.GetString("playerId");
    public readonly DailyGoal[] goals = parser.GetParsedObjects("goals", DailyGoal.Parse);

    /// <summary>All earlier goals are complete.</summary>
    public readonly int currentGoalIndex = parser.GetInt("currentGoalIndex");

    /// <summary>
    /// Without this member the set gets the epoch and so counts as expired.
    /// </summary>
    public readonly DateTime expires = parser.GetOptDateTimeFromUnixTimeMs("expires", DateTime.UnixEpoch);

    /// <summary>Reward for the whole set.</summary>
    public readonly RewardForClient? reward = parser.GetOptParsedObject("reward", RewardForClient.Parse);

    public readonly bool claimed = parser.GetBool("claimed");

    /// <summary>Goals swapped today. Numbers are index + 1.</summary>
    public readonly int[] goalNumbersSwapped = parser.GetIntArray("goalNumbersSwappedToday");

    public readonly bool canSwapGoal = parser.GetOptBool("canSwapGoal", true);
    public readonly ItemQuantity[] currentSwapCost = swapCost;

    /// <summary>Reads the goals and the price of the next swap, which are separate members of a response.</summary>
    public static DailyGoalSet ParseFrom(DictParser rootParser, string goalsKey, string swapCostKey)
    {
        var swapCost = rootParser.GetParsedObjects(swapCostKey, ItemQuantity.Parse);
        var set = new DailyGoalSet(rootParser.GetChildDictParser(goalsKey, typeof(DailyGoalSet)), swapCost);
        // Replaces the type that each goal parsed from its own venueType, so that goals agree with
        // their set.
        foreach (var goal in set.goals)
            goal.goalSetType = set.type;
        return set;
    }

    public static Type ParseType(string? venueType)
    {
        switch (venueType)
        {
            case null or "" or "standard":
                return Type.Standard;
            case "cooking":
                return Type.Cooking;
            // Unknown text is logged and treated as Standard, so parsing goes on.
            default:
                LogUnknownType(venueType);
                return Type.Standard;
        }
    }

    public static string SerializeType(Type type)
    {
        switch (type)
        {
            case Type.Standard:
                return "standard";
            case Type.Cooking:
                return "cooking";
            default:
                LogUnknownType(type.ToString());
                return "";
        }
    }

    public static bool IsValidType(Type type) => type >= 0 && (int)type < kNumTypes;

    public static bool IsValid(DailyGoalSet? goalSet) => goalSet is not null && goalSet.IsValid();

    /// <summary>
    /// The index has no upper limit here: in a set of 3 goals, index 3 is valid and means that all
    /// are done.
    /// </summary>
    public bool IsValid() => HasValidType() && !IsEmpty() && currentGoalIndex >= 0;

    public bool HasValidType() => IsValidType(type);

    public bool IsEmpty() => goals.Length == 0;

    public int GetNumGoals() => goals.Length;

    public int GetNumGoalsCompleted()
    {
        if (IsEmpty() || currentGoalIndex < 0)
            return 0;
        var current = GetCurrentGoal();
        // The index equals the number of earlier goals. With 3 goals and index 2, a finished
        // current goal gives 2 + 1 = 3; index 3 has no current goal and gives 3 + 0.
        return Math.Min(currentGoalIndex, goals.Length) + (current is not null && current.IsComplete() ? 1 : 0);
    }

    /// <summary>
    /// An empty set counts as complete, since 0 &gt;= 0.
    /// </summary>
    public bool IsComplete() => GetNumGoalsCompleted() >= goals.Length;

    public DailyGoal? GetGoalAtIndex(int index) => index >= 0 && index < goals.Length ? goals[index] : null;

    public DailyGoal? GetCurrentGoal() => GetGoalAtIndex(currentGoalIndex);

    public bool HasUnclaimedMetaReward() => IsComplete() && reward is not null && !claimed;

    public bool HasUnclaimedRewards() =>
        Array.Exists(goals, goal => goal.HasUnclaimedRewards()) || HasUnclaimedMetaReward();

    /// <summary>
    /// The index check matters: -1 would otherwise become number 0, which refers to the whole set.
    /// </summary>
    public bool WasGoalAtIndexSwapped(int goalIndex) =>
        GetGoalAtIndex(goalIndex) is not null && goalNumbersSwapped.Contains(goalIndex + 1);

    public bool CanSwapGoalAtIndex(int goalIndex) =>
        canSwapGoal
        && goalIndex == currentGoalIndex
        && GetGoalAtIndex(goalIndex) is { } goal
        && !WasGoalAtIndexSwapped(goalIndex)
        && !goal.IsComplete();

    public bool CanSwapCurrentGoal() => CanSwapGoalAtIndex(currentGoalIndex);

    public bool HasSwapCost() => currentSwapCost.Length > 0;

    /// <summary>
    /// The set is expired from the exact moment of expires. DateTime comparison ignores the kind,
    /// so now must be in the same time zone as expires.
    /// </summary>
    public bool IsExpired(DateTime now) => now >= expires;

    private static void LogUnknownType(string type) => DebugUtils.LogError(
        $"Unknown/handled type DailyGoalSet.Type '{type}'! Do we need to add a case for this?");

    public enum Type
    {
        Standard,
        Cooking,
    }
}
