namespace Marrowick.Game;

/// <summary>A totem boost at work.</summary>
public sealed class ActiveTotemBoost(DictParser parser)
{
    public static readonly Func<DictParser, ActiveTotemBoost> Parse = parser => new(parser);

    public readonly TotemBoostType type = parser.GetEnum("type", TotemBoostTypeUtils.Parse);

    /// <summary>In server milliseconds.</summary>
    public readonly long expiration = parser.GetLong("expires");
}
