/*
 * Reads a reward's texts and assets together with its contents. Each entry is parsed by the nested
 * RewardItem, declared in the other part of this partial class.
 */
namespace Marrowick.Game;

/// <summary>Reward in the configuration. The game displays <see cref="RewardForClient"/>.</summary>
public sealed partial class Reward(DictParser parser) : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets())
{
    public static readonly Func<DictParser, Reward> Parse = parser => new(parser);

    public readonly string name = parser.GetString("name");
    public readonly string locIdName = parser.GetString("locIdName");
    public readonly string locIdDescription = parser.GetString("locIdDescription");
    public readonly RewardItem[] contents = parser.GetParsedObjects("contents", RewardItem.Parse);
}
