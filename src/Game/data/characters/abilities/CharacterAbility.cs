/*
 * Creates the ability object for a configuration row. The "type" text selects the class, and
 * classes with values then read them from the nested "varsJson" through their own Parse.
 */
namespace Marrowick.Game;

/// <summary>
/// Special behaviour of a character in a level. Abilities without values are identified by their class alone.
/// </summary>
public abstract class CharacterAbility
{
    /// <summary>
    /// Subclasses with values hide this with a static Parse method that expects the vars, not the
    /// whole row.
    /// </summary>
    public static readonly Func<DictParser, CharacterAbility> Parse = ParseImpl;

    private static CharacterAbility ParseImpl(DictParser parser)
    {
        // The vars are optional. If the parser has no source dictionary, abilities with values
        // keep their defaults, such as 0.
        var vars = new DictParser(parser.GetOptDict("varsJson", null), "CharacterAbility.varsJson");
        // Names must match exactly; note the suffix in "addTimeAbility". A missing or unknown type
        // gives an UnknownAbility, without an error.
        return parser.GetOptString("type", "") switch
        {
            "autoSeat" => new AutoSeatAbility(),
            "breakCustomerStation" => new BreakCustomerStationAbility(),
            "cutsInLine" => new CutsInLineAbility(),
            "freezeHelperQueue" => new FreezeHelperQueueAbility(),
            "refillTimedDispensers" => new RefillTimedDispensersAbility(),
            "coinMeterTarget" => CoinMeterTargetAbility.Parse(vars),
            "drainAllDispensers" => DrainAllDispensersAbility.Parse(vars),
            "drainOneDispenser" => DrainOneDispenserAbility.Parse(vars),
            "pimsySpeedMultiplier" => PimsySpeedMultiplierAbility.Parse(vars),
            "lowerCustomerSpeed" => LowerCustomerSpeedAbility.Parse(vars),
            "lowerHappiness" => LowerHappinessAbility.Parse(vars),
            "occupyMultipleSlots" => OccupyMultipleSlotsAbility.Parse(vars),
            "addTimeAbility" => AddTimeAbility.Parse(vars),
            _ => new UnknownAbility(),
        };
    }
}
