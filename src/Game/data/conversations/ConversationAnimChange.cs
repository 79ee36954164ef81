/*
 * Pairs a speaker index with the list of animations parsed from one string, as an entry of a
 * ConversationPiece.
 */
namespace Marrowick.Game;

public readonly struct ConversationAnimChange(DictParser parser)
{
    public static readonly Func<DictParser, ConversationAnimChange> Parse = parser => new(parser);

    public readonly int speakerIndex = parser.GetInt("speakerIndex");
    public readonly ConversationAnimList animList =
        ConversationAnimList.ParseFromString(parser.GetString("animation"));
}
