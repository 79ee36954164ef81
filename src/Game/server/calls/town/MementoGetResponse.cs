/*
 * Parses the mementos into an array, which MementoHttpController then adds to the player's data.
 */
namespace Marrowick.Game;

public sealed class MementoGetResponse : BaseSuccessResponse
{
    public Memento[] Mementos { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Mementos = parser.GetParsedObjects("mementos", Memento.Parse);
    }
}
