/*
 * Holds a time that venues can override, read as a whole number.
 */
namespace Marrowick.Game;

public sealed class AddTimeAbility : AVenueOverrideAbility<AddTimeAbility>
{
    public float time { get; private set; }

    protected override string[] DefaultKeys => ["time"];

    protected override void ParseVars(DictParser parser, string[] keys) => time = parser.GetInt(keys[0]);
}
