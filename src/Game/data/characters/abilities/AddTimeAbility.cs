namespace Marrowick.Game;

public sealed class AddTimeAbility : AVenueOverrideAbility<AddTimeAbility>
{
    public float time { get; private set; }

    public static new AddTimeAbility Parse(DictParser parser) =>
        ParseVenueOverrides(parser, new AddTimeAbility(), ["time"]);

    protected override void ParseVars(DictParser parser, string[] keys) => time = parser.GetInt(keys[0]);
}
