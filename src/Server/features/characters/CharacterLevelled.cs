namespace Marrowick.Server;

/// <summary>Sent to listeners when a guest has reached a new level.</summary>
internal sealed record CharacterLevelled(int CharacterId, int Level);
