/*
 * Holds the state of one VIP level within a VIPSession. All of it is fixed at construction except
 * the claimed flag, which decides whether the session counts as completed.
 */
namespace Marrowick.Game;

public sealed class VIPLevelState(DictParser parser)
{
    public static readonly Func<DictParser, VIPLevelState> Parse = parser => new(parser);

    /// <summary>
    /// The "id" key holds a level path, not a number. The type is set to vip here, so a selection
    /// of another type does not find this level.
    /// </summary>
    public readonly LevelSelection levelSelection =
        new(parser.GetParsedObject("id", LevelPath.Parse), Level.LevelType.vip);
    public readonly RewardForClient? firstCompletionReward =
        parser.GetOptParsedObject("firstCompletionReward", RewardForClient.Parse);
    public readonly Level.WinCondition[] winConditions =
        parser.GetParsedObjects("winConditions", Level.WinCondition.Parse);
    public readonly Level.EndConditionType endConditionType =
        parser.GetEnum("endCondition", Enum.Parse<Level.EndConditionType>);
    public readonly int endConditionTarget = parser.GetInt("endConditionTarget");
    public readonly bool isWon = parser.GetBool("isWon");

    /// <summary>
    /// Starts from the parsed value and then changes through UpdateRewardClaimed, in memory.
    /// </summary>
    public bool isRewardClaimed { get; private set; } = parser.GetBool("isRewardClaimed");

    public void UpdateRewardClaimed(bool claimed) => isRewardClaimed = claimed;
}
