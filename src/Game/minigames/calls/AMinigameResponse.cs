namespace Marrowick.Game;

/// <summary>Response about one instance, with the player's progress in all of them.</summary>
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
