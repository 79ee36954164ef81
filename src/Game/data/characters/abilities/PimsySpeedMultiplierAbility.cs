/*
 * Holds a speed factor and the radius in which it applies; venues can override both.
 */
namespace Marrowick.Game;

public sealed class PimsySpeedMultiplierAbility : AVenueOverrideAbility<PimsySpeedMultiplierAbility>, IAreaOfEffect
{
    public float multiplier { get; private set; }
    public float radius { get; private set; }

    protected override string[] DefaultKeys => ["percent", "radius"];

    protected override void ParseVars(DictParser parser, string[] keys)
    {
        // Hundredths become a factor: 150 gives 1.5. Unlike in ALowerAbility, no default radius is
        // passed.
        multiplier = parser.GetInt(keys[0]) * 0.01f;
        radius = parser.GetInt(keys[1]) * 0.01f;
    }
}
