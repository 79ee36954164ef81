namespace Marrowick.Server;

/// <summary>News: a guest has reached another level.</summary>
internal sealed record CharacterLevelled(int CharacterId, int Level);
