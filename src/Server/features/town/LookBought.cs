namespace Marrowick.Server;

/// <summary>Sent to listeners when the player has bought a look for a place in town.</summary>
internal sealed record LookBought(int GroupId, int ItemId);
