/*
 * Holds a range of coins that venues can override.
 */
namespace Marrowick.Game;

public sealed class CoinMeterTargetAbility : AVenueOverrideAbility<CoinMeterTargetAbility>
{
    public int coinsMin { get; private set; }
    public int coinsMax { get; private set; }

    protected override string[] DefaultKeys => ["coins_min", "coins_max"];

    protected override void ParseVars(DictParser parser, string[] keys)
    {
        coinsMin = parser.GetInt(keys[0]);
        // Must follow the line above, as the minimum is the default: coins_min 50 alone gives 50
        // to 50.
        coinsMax = parser.GetOptInt(keys[1], coinsMin);
    }
}
