/*
 * Reads one goal of a level, with its target, rewards and star number. An unknown type is logged
 * and replaced by Coins, so that one bad entry does not keep the venue from loading.
 */
namespace Marrowick.Game;

public sealed partial class Level
{
    /// <summary>Goal that earns one star of a level.</summary>
    public sealed class WinCondition(WinConditionType type, int target, int rewardId, int extraRewardId, int winId)
    {
        public static readonly Func<DictParser, WinCondition> Parse = ParseImpl;

        public readonly WinConditionType type = type;
        public readonly int target = target;
        public readonly int rewardId = rewardId;
        public readonly int extraRewardId = extraRewardId;

        /// <summary>Number of the star, starting at 1.</summary>
        public int winId = winId;

        /// <summary>
        /// A target of 500 coins with reward 1 reads "500 Coins rwd=1"; with reward 0 it is just
        /// "500 Coins".
        /// </summary>
        public override string ToString() => $"{target} {type}" + (rewardId == 0 ? "" : $" rwd={rewardId}");

        /// <summary>
        /// Without a rewardId the reward is 1, not 0. The star number comes from "star", or else
        /// from "id", or else is 0.
        /// </summary>
        private static WinCondition ParseImpl(DictParser parser) => new(
            ParseType(parser),
            parser.GetInt("target"),
            parser.GetOptInt("rewardId", 1),
            parser.GetOptInt("extraRewardId", 0),
            parser.GetOptInt("star", parser.GetOptInt("id", 0)));

        private static WinConditionType ParseType(DictParser parser)
        {
            // The enum names start with a capital and TryParse is case-sensitive, so
            // "projectPoints" has to become "ProjectPoints" first.
            var text = StringUtils.FirstToUpper(parser.GetString("type"));
            if (Enum.TryParse(text, out WinConditionType type))
                return type;
            DebugUtils.LogError(
                $"Failed to parse type {text} in {parser}. Defaulting to coins. "
                + "It is safer to default to coins than to let an unsupported type be loaded. "
                + "Otherwise, the venue failed to load.");
            return WinConditionType.Coins;
        }
    }
}
