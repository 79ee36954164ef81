/*
 * Reads a percentage and a radius, which AVenueOverrideAbility supplies by general or venue key.
 */
namespace Marrowick.Game;

/// <summary>Ability to decrease a value of nearby guests.</summary>
public abstract class ALowerAbility<T> : AVenueOverrideAbility<T>, IAreaOfEffect where T : ALowerAbility<T>, new()
{
    public int percent { get; private set; }
    public float radius { get; private set; }

    protected override string[] DefaultKeys => ["percent", "radius"];

    protected override void ParseVars(DictParser parser, string[] keys)
    {
        percent = parser.GetInt(keys[0]);
        // The configuration holds hundredths: 250 becomes 2.5, and a missing radius becomes 390 *
        // 0.01 = 3.9.
        radius = parser.GetOptFloat(keys[1], 390) * 0.01f;
    }
}
