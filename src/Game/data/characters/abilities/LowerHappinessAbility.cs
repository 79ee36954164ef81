namespace Marrowick.Game;

public sealed class LowerHappinessAbility : AVenueOverrideAbility<LowerHappinessAbility>, IAreaOfEffect
{
    public int percent { get; private set; }
    public float radius { get; private set; }

    protected override string[] DefaultKeys => ["percent", "radius"];

    protected override void ParseVars(DictParser parser, string[] keys)
    {
        percent = parser.GetInt(keys[0]);
        radius = parser.GetOptFloat(keys[1], 390) * 0.01f;
    }
}
