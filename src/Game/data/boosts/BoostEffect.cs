namespace Marrowick.Game;

/// <summary>One number that a boost changes, in one venue or in all.</summary>
public sealed partial class BoostEffect(BoostEffect.Type type, int value, int venue = BoostEffect.kAllVenuesId)
{
    public const int kAllVenuesId = 0;

    public static readonly Func<DictParser, BoostEffect> Parse = parser => new(
        parser.GetEnum("type", ParseTypeFromString), parser.GetInt("value"), parser.GetOptInt("venue", kAllVenuesId));

    public readonly Type type = type;
    public readonly int venue = venue;
}
