/*
 * Describes one participant of a conversation and resolves its character in a second step. The
 * parser supplies the plain values, and DoPostProcessing then looks up characterId in the static
 * configuration. The struct changes itself there, so it must be called on the stored element and
 * not on a copy.
 */
namespace Marrowick.Game;

public struct ConversationSpeaker(DictParser parser) : IPostProcessableObject<StaticConfig>
{
    /// <summary>Id of the heroine, who is not in the table of characters.</summary>
    public const int kPlayerAvatarCharacterId = 0;

    public static readonly Func<DictParser, ConversationSpeaker> Parse = parser => new(parser);

    public readonly int id = parser.GetOptInt("id", 0);
    public readonly int conversationId = parser.GetOptInt("conversationId", 0);
    public readonly int characterId = parser.GetInt("characterId");
    public readonly int skinId = parser.GetOptInt("skinId", 0);
    public readonly ConversationAnimList startAnimList =
        ConversationAnimList.ParseFromString(parser.GetOptString("startAnimation", ""));
    public readonly int speakerSlotIndex = parser.GetOptInt("speakerSlotIndex", 0);
    public readonly AssetInfo? overridePrefab = parser.GetOptParsedObject("overridePrefab", AssetInfo.Parse);
    public readonly AssetInfo[] assets = parser.GetAssets();

    /// <summary>
    /// Null until post-processing, and still null afterwards for the player or for an unknown id,
    /// so check IsPlayer and null before use.
    /// </summary>
    public Character? character { get; private set; }

    public readonly bool IsPlayer() => characterId == kPlayerAvatarCharacterId;

    public void DoPostProcessing(StaticConfig staticConfig)
    {
        if (IsPlayer())
            return;
        // A missing id gives null instead of an exception, so one bad reference is logged and
        // loading goes on.
        character = staticConfig.characters.GetValueOrDefault(characterId);
        if (character == null)
        {
            DebugUtils.LogError(
                $"Invalid reference to character with id '{characterId}' in 'ConversationSpeaker' config!");
        }
    }
}
