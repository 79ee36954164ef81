/*
 * Reads the price of a refresh for the levels of an episode session, and any added tutorials
 * through ParseTutorialsAdded.
 */
namespace Marrowick.Game;

public sealed class EpisodeLevelsSessionResponse : BaseSuccessResponse
{
    /// <summary>Price of choosing other levels.</summary>
    public ItemQuantity[] costsToRefresh { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        costsToRefresh = parser.GetParsedObjects("costsToRefresh", ItemQuantity.Parse);
        ParseTutorialsAdded(parser);
    }
}
