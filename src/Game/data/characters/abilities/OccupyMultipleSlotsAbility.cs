/*
 * Holds a number of slots; the general ability keeps 0 if only venue keys are given.
 */
namespace Marrowick.Game;

public sealed class OccupyMultipleSlotsAbility : AVenueOverrideAbility<OccupyMultipleSlotsAbility>
{
    public int slots { get; private set; }

    protected override string[] DefaultKeys => ["slots"];

    protected override void ParseVars(DictParser parser, string[] keys) => slots = parser.GetInt(keys[0]);
}
