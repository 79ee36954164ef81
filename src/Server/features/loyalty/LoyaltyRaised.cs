namespace Marrowick.Server;

/// <summary>Sent to listeners when the player has bought a stamp on a guest's loyalty card.</summary>
internal sealed record LoyaltyRaised(int CharacterId, int Level);
