/*
 * Holds one line of dialogue as read-only values taken straight from the parser. Conversation
 * creates the pieces in configuration order through Parse. Nested animation changes are parsed
 * along with the piece, which needs no post-processing of its own.
 */
namespace Marrowick.Game;

/// <summary>Line of a conversation, with its animations and effects.</summary>
public readonly struct ConversationPiece(DictParser parser)
{
    public static readonly Func<DictParser, ConversationPiece> Parse = parser => new(parser);

    public readonly string locIdText = parser.GetString("locIdText");
    public readonly int speakerIndex = parser.GetInt("speakerIndex");
    public readonly ConversationAnimChange[] animChanges =
        parser.GetParsedObjects("animations", ConversationAnimChange.Parse);
    public readonly string oneShotSFXPath = parser.GetString("oneShotSfxPath");
    public readonly string loopingSFXPath = parser.GetString("loopingSfxPath");
    /// <summary>
    /// Optional, like the outro commands and the quest id, whereas the text, the speaker index and
    /// both sound paths are read as required values.
    /// </summary>
    public readonly string introCommands = parser.GetOptString("introCommands", "");
    public readonly string outroCommands = parser.GetOptString("outroCommands", "");

    /// <summary>Id of the new quest to announce, or 0.</summary>
    public readonly int toasterNewQuestId = parser.GetOptInt("toasterNewQuestId", 0);
}
