namespace Marrowick.Server;

/// <summary>Sent to listeners when the player has bought a recipe.</summary>
internal sealed record RecipeLearned(int SupplyId);
