/*
 * Carries the changed character, what the change cost and the daily goals it moved, and writes
 * them into the local player's data. ParseResponse has to run before HandleClientModelUpdates,
 * which reads the parsed properties.
 */
namespace Marrowick.Game;

public sealed class CharacterUpgradeResponse : CollectRewardsResponse
{
    /// <summary>State after the change.</summary>
    public CharacterData? Character { get; private set; }

    public ItemQuantity[] Costs { get; private set; } = [];

    public DailyGoal[] UpdatedDailyGoals { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Character = parser.GetParsedObject("character", CharacterData.Parse);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        UpdatedDailyGoals = parser.GetParsedObjects("goals", DailyGoal.Parse);
    }

    public override void HandleClientModelUpdates(bool markQuestProgressAsViewed)
    {
        base.HandleClientModelUpdates(markQuestProgressAsViewed);
        var controller = PlayerDataController.Instance;
        // The new state is stored under the character's own id. With no character or no player
        // this step is skipped, but costs and goals are still passed on.
        if (Character is { } character && controller.Player is { } player)
            player.Characters[character.id] = character;
        controller.PayCosts(Costs);
        DailyGoalsManager.Instance.HandleDailyGoalsDeltaUpdate(UpdatedDailyGoals);
    }
}
