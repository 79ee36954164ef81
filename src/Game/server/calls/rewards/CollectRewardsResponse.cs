/*
 * Serves as the base for replies that grant rewards, such as a store purchase or an upgrade
 * milestone. ParseResponse reads the fields, and HandleClientModelUpdates then spreads them over
 * the player record, the quests and the daily drip. Subclasses override both to add their own
 * fields and call the base version first.
 */
namespace Marrowick.Game;

/// <summary>Response that grants rewards and includes the resulting changes.</summary>
public class CollectRewardsResponse : BaseSuccessResponse
{
    public ItemQuantity[] Rewards { get; private set; } = [];

    public ActiveTotemBoost[] ActiveTotems { get; private set; } = [];

    public Memento[] UpdatedMementos { get; private set; } = [];

    public QuestStatus[] UpdatedQuests { get; private set; } = [];

    /// <summary>Keyed by group id.</summary>
    public Dictionary<int, MapItemGroupState> UpdatedMap { get; private set; } = [];

    /// <summary>Null when the response contains none.</summary>
    public DailyDripStatus[]? DailyDripStatuses { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        ActiveTotems = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
        UpdatedMementos = parser.GetParsedObjects("mementos", Memento.Parse);
        UpdatedQuests = parser.GetParsedObjects("questProgressUpdates", QuestStatus.Parse);
        UpdatedMap = parser.GetParsedObjectsWithIntId("map", MapItemGroupState.Parse);
        // The check keeps the property null when the field is missing. GetParsedObjects alone
        // would give an empty array, for which UpdateDailyDripStatus sets the active drip to null.
        if (parser.HasField("dailyDripStatus"))
            DailyDripStatuses = parser.GetParsedObjects("dailyDripStatus", DailyDripStatus.Parse);
    }

    /// <summary>Updates the local player record.</summary>
    /// <param name="markQuestProgressAsViewed">Suppresses the banner about quest progress.</param>
    public virtual void HandleClientModelUpdates(bool markQuestProgressAsViewed)
    {
        var player = PlayerDataController.Instance;
        player.AddRewardsToInventory(Rewards);
        player.ReplaceActiveTotemBoosts(ActiveTotems);
        player.AddUpdatedMementos(UpdatedMementos);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(UpdatedQuests);
        player.UpdateMapItemGroupState(UpdatedMap);
        if (markQuestProgressAsViewed)
        {
            // Marks just the quests in this reply, so progress of other quests can still show its
            // banner.
            foreach (var quest in UpdatedQuests)
                QuestManager.Instance.QuestProgressTracker.MarkQuestProgressViewed(quest.id);
        }
        // A null status array leaves the active drip as it is.
        DailyDripManager.Instance.UpdateDailyDripStatus(DailyDripStatuses, null);
    }
}
