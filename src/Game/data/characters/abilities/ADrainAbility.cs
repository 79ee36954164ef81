namespace Marrowick.Game;

/// <summary>Drinks dispensers dry and pays for it.</summary>
public abstract class ADrainAbility<T> : AVenueOverrideAbility<T> where T : ADrainAbility<T>, new()
{
    public float payoutMultiplier { get; private set; }

    protected override string[] DefaultKeys => ["payoutPercent"];

    protected override void ParseVars(DictParser parser, string[] keys) =>
        payoutMultiplier = parser.GetInt(keys[0]) * 0.01f;
}
