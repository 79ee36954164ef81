namespace Marrowick.Server;

/// <summary>News: the player has bought a recipe.</summary>
internal sealed record RecipeLearned(int SupplyId);
