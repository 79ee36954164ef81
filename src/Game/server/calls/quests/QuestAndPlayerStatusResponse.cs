namespace Marrowick.Game;

/// <summary>Quest status with the player record and town, for quests that the player pays for.</summary>
public class QuestAndPlayerStatusResponse : QuestStatusResponse
{
    public PlayerData? PlayerData { get; private set; }

    /// <summary>Keyed by group id; null when the town has not changed.</summary>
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
        // Does not refresh the town yet: the following scene animates the change.
        if (controller.Player is { } player && Map is not null)
            player.MapItemGroupStates = Map;
        base.HandleClientModelUpdates();
        DailyGoalsManager.Instance.HandleDailyGoalsDeltaUpdate(UpdatedDailyGoals);
    }
}
