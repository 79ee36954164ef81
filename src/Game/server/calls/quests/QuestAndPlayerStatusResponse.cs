namespace Marrowick.Game;

/// <summary>The same after the player has paid for a quest, with his record and the places in town.</summary>
public class QuestAndPlayerStatusResponse : QuestStatusResponse
{
    public PlayerData? PlayerData { get; private set; }

    /// <summary>By group; null when the answer says nothing of them.</summary>
    public Dictionary<int, MapItemGroupState>? Map { get; private set; }

    public ItemQuantity[] Costs { get; private set; } = [];

    public DailyGoal[] UpdatedDailyGoals { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        PlayerData = parser.GetOptParsedObject("player", Game.PlayerData.Parse);
        if (parser.HasField("map"))
            Map = parser.GetParsedObjectsWithIntId("map", MapItemGroupState.Parse);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        UpdatedDailyGoals = parser.GetParsedObjects("goals", DailyGoal.Parse);
    }

    public override void HandleClientModelUpdates()
    {
        var controller = PlayerDataController.Instance;
        controller.PayCosts(Costs);
        if (PlayerData is not null)
            controller.HandleUpdatedPlayerDataReceived(PlayerData);
        // The town still shows what was there: the scene that follows lets it change.
        if (controller.Player is { } player && Map is not null)
            player.MapItemGroupStates = Map;
        base.HandleClientModelUpdates();
        DailyGoalsManager.Instance.HandleDailyGoalsDeltaUpdate(UpdatedDailyGoals);
    }
}
