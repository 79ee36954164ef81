/*
 * Extends the common reward reply with the price, daily goals and venue progress of a purchase.
 * HandleClientModelUpdates lets the base class grant the contents first, then pays the costs and
 * applies the rest.
 */
namespace Marrowick.Game;

/// <summary>Price and contents of a bought package.</summary>
public sealed class StorePurchasePackageResponse : CollectRewardsResponse
{
    public ItemQuantity[] Costs { get; private set; } = [];

    public StorePackage? Hero { get; private set; }

    public DailyGoal[] UpdatedDailyGoals { get; private set; } = [];

    /// <summary>Progress in all venues, or null when the response does not contain it.</summary>
    public Dictionary<int, VenueProgress>? VenueProgressMap { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        Hero = parser.GetOptParsedObject("hero", StorePackage.Parse);
        UpdatedDailyGoals = parser.GetParsedObjects("goals", DailyGoal.Parse);
        // Read only when present, so that a missing field leaves null and the update below keeps
        // the player's map.
        if (parser.HasField("venues"))
            VenueProgressMap = parser.GetParsedObjectsWithIntId("venues", VenueProgress.Parse, skipFailedEntries: true);
    }

    public override void HandleClientModelUpdates(bool markQuestProgressAsViewed)
    {
        base.HandleClientModelUpdates(markQuestProgressAsViewed);
        var controller = PlayerDataController.Instance;
        controller.PayCosts(Costs);
        DailyGoalsManager.Instance.HandleDailyGoalsDeltaUpdate(UpdatedDailyGoals);
        // Replaces the whole map, where the milestone reply sets a single venue: a venue missing
        // from this reply is gone from the record.
        if (VenueProgressMap is not null && controller.Player is { } player)
            player.VenueProgressMap = VenueProgressMap;
    }
}
