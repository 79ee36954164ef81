/*
 * Reads the costs that come with refreshed episode levels, and any added tutorials through
 * ParseTutorialsAdded.
 */
namespace Marrowick.Game;

public sealed class EpisodeLevelsRefreshResponse : BaseSuccessResponse
{
    public ItemQuantity[] costs { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        ParseTutorialsAdded(parser);
    }
}
