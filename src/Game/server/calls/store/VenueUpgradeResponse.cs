namespace Marrowick.Game;

public class VenueUpgradeResponse : BaseSuccessResponse
{
    public ItemQuantity[] Costs { get; set; } = [];

    public ActiveTotemBoost[] ActiveTotemBoosts { get; set; } = [];

    public DailyGoal[] UpdatedDailyGoals { get; set; } = [];

    public QuestStatus[] UpdatedQuests { get; set; } = [];

    /// <summary>What comes after the level that was bought, with what unlocks it.</summary>
    public PlayerUpgrade? NextLevel { get; set; }

    /// <summary>The upgrade counts towards the milestones of the venue store.</summary>
    public bool MilestoneProgress { get; set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        ActiveTotemBoosts = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
        UpdatedDailyGoals = parser.GetParsedObjects("goals", DailyGoal.Parse);
        UpdatedQuests = parser.GetParsedObjects("questProgressUpdates", QuestStatus.Parse);
        NextLevel = parser.GetOptParsedObject("nextLevel", PlayerUpgrade.Parse);
        MilestoneProgress = parser.GetOptBool("milestoneProgress", false);
    }

    /// <summary>Brings the player's record to where the server's is.</summary>
    public void HandleClientModelUpdates()
    {
        var player = PlayerDataController.Instance;
        PlayerDataUtils.PayCost(player.Inventory, Costs);
        player.ReplaceActiveTotemBoosts(ActiveTotemBoosts);
        DailyGoalsManager.Instance.HandleDailyGoalsDeltaUpdate(UpdatedDailyGoals);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(UpdatedQuests);
        VenueStoreManager.Instance.TryIncrementNumUpgrades(this);
    }
}
