namespace Marrowick.Server;

/// <summary>Something that the player can learn to cook.</summary>
/// <param name="Order">The first is 0. They are bought in this order.</param>
/// <param name="OtherSupplyIds">What he learns together with it.</param>
/// <param name="StationIds">The stations that come with it.</param>
/// <param name="CostId">0 for what he knows from the start.</param>
internal sealed record RecipeRules(int VenueId, int ChapterId, int Order, int SupplyId, int[] OtherSupplyIds, int[] StationIds, int CostId);
