/*
 * Holds a mini-game boost and its modifiers, whose parameter names stay unresolved until MiniGame
 * post-processes its boosts.
 */
namespace Marrowick.Game;

public sealed class MGBoost(DictParser parser) : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets())
{
    public static readonly Func<DictParser, MGBoost> Parse = parser => new(parser);

    public readonly string boostName = parser.GetString("name");
    public readonly MGModifiers[] mgModifiers = parser.GetParsedObjects("modifiers", MGModifiers.Parse);

    /// <summary>
    /// With a null resolver each modifier returns early and keeps its names unresolved.
    /// </summary>
    public void DoPostProcessing(ParseParameter? parseParameter)
    {
        foreach (var modifier in mgModifiers)
            modifier.DoPostProcessing(parseParameter);
    }
}
