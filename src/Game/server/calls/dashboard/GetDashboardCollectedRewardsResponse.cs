/*
 * Carries what the server grants when an expired episode is claimed. ParseResponse fills the
 * fields but applies none of them to the player's data, so quests, map and mementos also wait for
 * the receiver to take them over.
 */
namespace Marrowick.Game;

/// <summary>Remaining rewards of a finished episode. The caller must show them and add them to the inventory.</summary>
public sealed class GetDashboardCollectedRewardsResponse : BaseSuccessResponse
{
    /// <summary>
    /// Starts empty like the other collections, so reading it before parsing yields no items rather
    /// than null.
    /// </summary>
    public ItemQuantity[] rewards = [];
    public ActiveTotemBoost[] activeTotems = [];
    public Memento[] updatedMementos = [];
    public QuestStatus[] updatedQuests = [];
    public Dictionary<int, MapItemGroupState> updatedMap = [];

    /// <summary>Reward for taking part.</summary>
    public RewardForClient? participationRewardDefinition;

    public EpisodeCurrencyMeterNode[] milestones = [];
    public ItemQuantity[] participationRewards = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        activeTotems = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
        // The key in the response is "mementos", without the field's prefix.
        updatedMementos = parser.GetParsedObjects("mementos", Memento.Parse);
        updatedQuests = parser.GetParsedObjects("questProgressUpdates", QuestStatus.Parse);
        updatedMap = parser.GetParsedObjectsWithIntId("map", MapItemGroupState.Parse);
        // Read as optional, so callers must check for null before displaying it.
        participationRewardDefinition = parser.GetOptParsedObject("participationReward", RewardForClient.Parse);
        milestones = parser.GetParsedObjects("milestones", EpisodeCurrencyMeterNode.Parse);
        participationRewards = parser.GetParsedObjects("participationRewards", ItemQuantity.Parse);
    }
}
