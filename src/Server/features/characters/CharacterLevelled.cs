namespace Marrowick.Server;

/// <summary>News: a guest has reached a new level.</summary>
internal sealed record CharacterLevelled(int CharacterId, int Level);
