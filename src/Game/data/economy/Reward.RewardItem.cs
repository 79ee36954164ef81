/*
 * Carries one entry of a reward's contents, with its item, its quantity and the numbers for its
 * chance. It only stores these values and rolls nothing itself.
 */
namespace Marrowick.Game;

public sealed partial class Reward
{
    public readonly struct RewardItem(DictParser parser)
    {
        public static readonly Func<DictParser, RewardItem> Parse = parser => new(parser);

        public readonly int quantity = parser.GetInt("quantity");
        public readonly int refId = parser.GetInt("refId");
        public readonly string type = parser.GetString("type");
        public readonly float percentChance = parser.GetFloat("percentChance");
        /// <summary>
        /// Zero when absent, as are the two weight settings below.
        /// </summary>
        public readonly int maxRollsGuarantee = parser.GetOptInt("maxRollsGuarantee", 0);
        public readonly float weightIncreaseCap = parser.GetOptFloat("weightIncreaseCap", 0);
        public readonly float weightIncreaseOnFail = parser.GetOptFloat("weightIncreaseOnFail", 0);
    }
}
