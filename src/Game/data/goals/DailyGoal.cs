namespace Marrowick.Game;

public sealed class DailyGoal(DictParser parser)
{
    public static readonly Func<DictParser, DailyGoal> Parse = parser => new(parser);

    /// <summary>Determined by the containing set.</summary>
    public DailyGoalSet.Type goalSetType = DailyGoalSet.ParseType(parser.GetOptString("venueType", ""));

    public readonly DailyGoalType type = DailyGoalTypeUtils.Parse(parser.GetString("type"));

    /// <summary>Id of the currency, boost, character, supply, station or venue concerned.</summary>
    public readonly int refId = parser.GetInt("refId");

    public readonly int number = parser.GetInt("number");
    public readonly int progress = parser.GetInt("progress");
    public readonly int target = parser.GetInt("target");
    public readonly RewardForClient? reward = parser.GetParsedObject("reward", RewardForClient.Parse);
    public readonly bool claimed = parser.GetBool("claimed");

    /// <summary>Level in which progress is possible. Undefined if that does not depend on the level.</summary>
    public readonly LevelPath suggestedLevel = parser.GetOptParsedObject("suggestedLevel", LevelPath.Parse);

    public bool IsComplete() => progress >= target;

    public string GetDescription() => DailyGoalDescHelper.GetDescription(this, showProgress: false);

    public bool HasReward() => reward is { contents.Length: > 0 };

    public bool HasUnclaimedRewards() => IsComplete() && !claimed && HasReward();

    public bool HasSameObjectiveAs(DailyGoal goal) =>
        type == goal.type && refId == goal.refId && target == goal.target;
}
