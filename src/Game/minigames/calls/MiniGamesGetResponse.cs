/*
 * Delivers the games, the player's progress in them and the tags of unclaimed leaderboards in one
 * response, from which MiniGamesManager rebuilds its list and starts loading the leaderboards.
 */
namespace Marrowick.Game;

public sealed class MiniGamesGetResponse : BaseSuccessResponse
{
    public MiniGamesPlayerData? miniGamesPlayerData;

    /// <summary>Tags of leaderboards with uncollected rewards.</summary>
    public string[] tagsNotClaimed = [];

    public MiniGame[] miniGames { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        miniGames = parser.GetParsedObjects("instances", MiniGame.Parse);
        miniGamesPlayerData = parser.GetParsedObject("playerData", MiniGamesPlayerData.Parse);
        tagsNotClaimed = parser.GetStringArray("tagsNotClaimed");
    }
}
