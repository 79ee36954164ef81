/*
 * Tier of a wheel slot. The "name" key is read twice, as plain text and as an enum value with
 * Common as fallback.
 */
namespace Marrowick.Game;

public sealed class GGWRewardTier(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, GGWRewardTier> Parse = parser => new(parser);

    public readonly string tierName = parser.GetString("name");

    public GGWRewardTierEnum tier { get; } =
        parser.GetEnum("name", text => EnumUtils.Parse(text, GGWRewardTierEnum.Common, true));
}
