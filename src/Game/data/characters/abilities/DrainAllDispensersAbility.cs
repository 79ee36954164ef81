namespace Marrowick.Game;

public sealed class DrainAllDispensersAbility : AVenueOverrideAbility<DrainAllDispensersAbility>
{
    public float payoutMultiplier { get; private set; }

    protected override string[] DefaultKeys => ["payoutPercent"];

    protected override void ParseVars(DictParser parser, string[] keys) =>
        payoutMultiplier = parser.GetInt(keys[0]) * 0.01f;
}
