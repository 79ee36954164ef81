/*
 * Reads a dialogue from the configuration and then links its speakers to their characters. Parsing
 * fills the fields first; DoPostProcessing must follow, because only then does a speaker get its
 * character.
 */
namespace Marrowick.Game;

/// <summary>Scripted dialogue with its participants and lines.</summary>
public sealed class Conversation(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IPostProcessableObject<StaticConfig>
{
    public static readonly Func<DictParser, Conversation> Parse = parser => new(parser);

    public readonly string name = parser.GetOptString("name", "");
    public readonly ConversationSpeaker[] speakers = parser.GetParsedObjects("speakers", ConversationSpeaker.Parse);
    public readonly ConversationPiece[] pieces = parser.GetParsedObjects("pieces", ConversationPiece.Parse);

    public AssetInfo? GetBgOverridePrefabPath() => GetAsset("prefab", "override", "bg");

    public AssetInfo? GetUiOverridePrefabPath() => GetAsset("prefab", "override", "ui");

    /// <summary>
    /// Speakers are structs that set their own character, so the array's elements must be changed
    /// in place; a processed copy would lose the result.
    /// </summary>
    public void DoPostProcessing(StaticConfig staticConfig) => ParseUtils.PostProcess(speakers, staticConfig);
}
