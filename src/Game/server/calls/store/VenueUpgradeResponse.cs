/*
 * Carries the outcome of an upgrade and applies it to the local player data. ParseResponse only
 * fills the properties; the player's data changes when HandleClientModelUpdates is called. Call
 * that after parsing and once per response, because it pays the costs each time.
 */
namespace Marrowick.Game;

public class VenueUpgradeResponse : BaseSuccessResponse
{
    public ItemQuantity[] Costs { get; set; } = [];

    public ActiveTotemBoost[] ActiveTotemBoosts { get; set; } = [];

    public DailyGoal[] UpdatedDailyGoals { get; set; } = [];

    public QuestStatus[] UpdatedQuests { get; set; } = [];

    /// <summary>Level after the one just bought, with its unlock requirements.</summary>
    public PlayerUpgrade? NextLevel { get; set; }

    /// <summary>Whether the upgrade counts towards the store's milestones.</summary>
    public bool MilestoneProgress { get; set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        ActiveTotemBoosts = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
        UpdatedDailyGoals = parser.GetParsedObjects("goals", DailyGoal.Parse);
        UpdatedQuests = parser.GetParsedObjects("questProgressUpdates", QuestStatus.Parse);
        // Optional, so check for null before using the next level.
        NextLevel = parser.GetOptParsedObject("nextLevel", PlayerUpgrade.Parse);
        MilestoneProgress = parser.GetOptBool("milestoneProgress", false);
    }

    /// <summary>Updates the local player record.</summary>
    public void HandleClientModelUpdates()
    {
        var player = PlayerDataController.Instance;
        // Pays what the server reported, not a price worked out locally, so that the inventory
        // follows the actual charge.
        PlayerDataUtils.PayCost(player.Inventory, Costs);
        // Boosts are replaced as a whole, while the goals and quests below are applied as changes
        // to the existing ones.
        player.ReplaceActiveTotemBoosts(ActiveTotemBoosts);
        DailyGoalsManager.Instance.HandleDailyGoalsDeltaUpdate(UpdatedDailyGoals);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(UpdatedQuests);
        // Takes the whole response, so the manager can look at MilestoneProgress before it counts
        // the upgrade.
        VenueStoreManager.Instance.TryIncrementNumUpgrades(this);
    }
}
