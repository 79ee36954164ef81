/*
 * Holds the price and the reward of one character level, read once at construction. Only the cost
 * is read without a default: a row without "level" counts as level 1, with heartCost and rewardId
 * 0.
 */
namespace Marrowick.Game;

public sealed partial class Character
{
    /// <summary>Requirements and rewards of a character level.</summary>
    public sealed class Level(DictParser parser)
    {
        public static readonly Func<DictParser, Level> Parse = parser => new(parser);

        public readonly ItemQuantity[] cost = parser.GetParsedObjects("cost", ItemQuantity.Parse);
        public readonly int heartCost = parser.GetOptInt("heartCost", 0);
        public readonly int level = parser.GetOptInt("level", 1);
        public readonly int rewardId = parser.GetOptInt("rewardId", 0);
    }
}
