namespace Marrowick.Game;

/// <summary>Rewards together with the whole record that they lead to.</summary>
public class PlayerStatusResponse : CollectRewardsResponse
{
    public PlayerData? Player { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Player = parser.GetParsedObject("player", PlayerData.Parse);
        if (Player is { } player)
            player.MapItemGroupStates = UpdatedMap;
    }
}
