namespace Marrowick.Game;

public sealed class OccupyMultipleSlotsAbility : AVenueOverrideAbility<OccupyMultipleSlotsAbility>
{
    public int slots { get; private set; }

    public static new OccupyMultipleSlotsAbility Parse(DictParser parser) =>
        ParseVenueOverrides(parser, new OccupyMultipleSlotsAbility(), ["slots"]);

    protected override void ParseVars(DictParser parser, string[] keys) => slots = parser.GetInt(keys[0]);
}
