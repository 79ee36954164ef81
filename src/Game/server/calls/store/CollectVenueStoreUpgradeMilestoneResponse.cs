/*
 * Adds the progress of one venue to the common reward reply, and stores it in the player record
 * after the base update.
 */
namespace Marrowick.Game;

/// <summary>Milestone reward for upgrades in one venue.</summary>
public sealed class CollectVenueStoreUpgradeMilestoneResponse : CollectRewardsResponse
{
    public VenueProgress? VenueProgress { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        VenueProgress = parser.GetParsedObject("venueProgress", Marrowick.Game.VenueProgress.Parse);
    }

    public override void HandleClientModelUpdates(bool markQuestProgressAsViewed)
    {
        base.HandleClientModelUpdates(markQuestProgressAsViewed);
        // Replaces the entry of this venue only; skipped when the reply has no progress or no
        // player is loaded.
        if (VenueProgress is { } progress && PlayerDataController.Instance.Player is { } player)
            player.VenueProgressMap[progress.id] = progress;
    }
}
