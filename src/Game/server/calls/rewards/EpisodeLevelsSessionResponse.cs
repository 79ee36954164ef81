namespace Marrowick.Game;

public sealed class EpisodeLevelsSessionResponse : BaseSuccessResponse
{
    /// <summary>What other levels would cost.</summary>
    public ItemQuantity[] costsToRefresh { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        costsToRefresh = parser.GetParsedObjects("costsToRefresh", ItemQuantity.Parse);
        ParseTutorialsAdded(parser);
    }
}
