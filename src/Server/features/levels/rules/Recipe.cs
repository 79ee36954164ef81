namespace Marrowick.Server;

/// <param name="Ingredients">Supplies that the station takes for it.</param>
internal sealed record Recipe(int SupplyId, int[]? Ingredients = null);
