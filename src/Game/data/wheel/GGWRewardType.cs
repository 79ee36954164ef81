/*
 * Describes a kind of wheel reward by name, category and assets. GGWReward refers to it through
 * rewardTypeId.
 */
namespace Marrowick.Game;

public sealed class GGWRewardType(DictParser parser) : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets())
{
    public static readonly Func<DictParser, GGWRewardType> Parse = parser => new(parser);

    public readonly string typeName = parser.GetString("name");
    public readonly GGWRewardCategory category =
        parser.GetEnum("type", text => EnumUtils.Parse(text, GGWRewardCategory.Tokens, true));

    /// <summary>
    /// Localisation key; a typeName of "Boost" gives "ggwToken:Boost".
    /// </summary>
    public string locIdName => "ggwToken:" + typeName;
}
