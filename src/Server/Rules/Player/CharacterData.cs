namespace Marrowick.Server;

/// <summary>How well the player knows a guest.</summary>
internal sealed record CharacterData(
    int Id, int Level, int Hearts, int CurrentSkinId, int OwnedSkinOverrideId, int[] OwnedSkins, bool IsLocked);
