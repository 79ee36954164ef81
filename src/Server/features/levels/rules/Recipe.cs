namespace Marrowick.Server;

/// <param name="Ingredients">Supplies that the station consumes.</param>
internal sealed record Recipe(int SupplyId, int[]? Ingredients = null);
