namespace Marrowick.Game;

/// <summary>Ability to empty dispensers and pay for the content.</summary>
public abstract class ADrainAbility<T> : AVenueOverrideAbility<T> where T : ADrainAbility<T>, new()
{
    public float payoutMultiplier { get; private set; }

    protected override string[] DefaultKeys => ["payoutPercent"];

    protected override void ParseVars(DictParser parser, string[] keys) =>
        payoutMultiplier = parser.GetInt(keys[0]) * 0.01f;
}
