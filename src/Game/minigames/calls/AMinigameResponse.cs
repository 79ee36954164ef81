namespace Marrowick.Game;

/// <summary>Answers a call about one opening, with how the player is doing in all of them.</summary>
public abstract class AMinigameResponse : BaseSuccessResponse
{
    public int instanceId;
    public MiniGamesPlayerData? miniGamesPlayerData;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        instanceId = parser.GetInt("instanceId");
        miniGamesPlayerData = parser.GetParsedObject("playerData", MiniGamesPlayerData.Parse);
    }
}
