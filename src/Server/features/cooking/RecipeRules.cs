namespace Marrowick.Server;

/// <summary>Recipe that the player can learn.</summary>
/// <param name="Order">Index in the order of purchase, from 0.</param>
/// <param name="OtherSupplyIds">Supplies learned together with it.</param>
/// <param name="StationIds">Stations that it uncovers.</param>
/// <param name="CostId">0 for recipes known from the start.</param>
internal sealed record RecipeRules(int VenueId, int ChapterId, int Order, int SupplyId, int[] OtherSupplyIds, int[] StationIds, int CostId);
