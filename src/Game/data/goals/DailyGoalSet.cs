namespace Marrowick.Game;

/// <summary>One day's goals, worked on one after the other.</summary>
public sealed class DailyGoalSet
{
    /// <summary>Stands for the whole set where a goal's number is asked for.</summary>
    public const int META_GOAL_NUMBER = 0;

    public static readonly int kNumTypes = Enum.GetValues<Type>().Length;

    public readonly Type type;
    public readonly string playerId;
    public readonly DailyGoal[] goals;

    /// <summary>The goals before it are done.</summary>
    public readonly int currentGoalIndex;

    public readonly DateTime expires;

    /// <summary>For the whole set.</summary>
    public readonly RewardForClient? reward;

    public readonly bool claimed;

    /// <summary>Today's; a goal's number is its index + 1.</summary>
    public readonly int[] goalNumbersSwapped;

    public readonly bool canSwapGoal;
    public readonly ItemQuantity[] currentSwapCost;

    private DailyGoalSet(DictParser parser, ItemQuantity[] swapCost)
    {
        currentSwapCost = swapCost;
        type = ParseType(parser.GetOptString("venueType", "standard"));
        playerId = parser.GetString("playerId");
        goals = parser.GetParsedObjects("goals", DailyGoal.Parse);
        currentGoalIndex = parser.GetInt("currentGoalIndex");
        expires = parser.GetOptDateTimeFromUnixTimeMs("expires", DateTime.UnixEpoch);
        reward = parser.GetOptParsedObject("reward", RewardForClient.Parse, null);
        claimed = parser.GetBool("claimed");
        goalNumbersSwapped = parser.GetIntArray("goalNumbersSwappedToday");
        canSwapGoal = parser.GetOptBool("canSwapGoal", true);
        foreach (var goal in goals)
            goal.goalSetType = type;
    }

    public static Type ParseType(string? venueType) => Type.Standard;

    public enum Type
    {
        Standard,
        Cooking,
    }
}
