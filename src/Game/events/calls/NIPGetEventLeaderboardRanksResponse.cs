namespace Marrowick.Game;

public sealed class NIPGetEventLeaderboardRanksResponse : BaseSuccessResponse
{
    public LTEventLevelRank[] ranks { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        ranks = parser.GetParsedObjects("ranks", LTEventLevelRank.Parse);
    }
}
