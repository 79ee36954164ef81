namespace Marrowick.Game;

/// <summary>Lowers something of the guests nearby.</summary>
public abstract class ALowerAbility<T> : AVenueOverrideAbility<T>, IAreaOfEffect where T : ALowerAbility<T>, new()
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
