/*
 * Reads a totem boost's type and expiry time from the parser, without checking whether that time
 * has passed.
 */
namespace Marrowick.Game;

public sealed class ActiveTotemBoost(DictParser parser)
{
    public static readonly Func<DictParser, ActiveTotemBoost> Parse = parser => new(parser);

    public readonly TotemBoostType type = parser.GetEnum("type", TotemBoostTypeUtils.Parse);

    /// <summary>Server time in milliseconds.</summary>
    public readonly long expiration = parser.GetLong("expires");
}
