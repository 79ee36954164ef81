/*
 * Takes the one memento under "memento" from the answer; the property is null before parsing.
 */
namespace Marrowick.Game;

public sealed class CheatsMementoProgressResponse : BaseSuccessResponse
{
    public Memento? memento { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        memento = parser.GetParsedObject("memento", Memento.Parse);
    }
}
