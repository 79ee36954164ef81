namespace Marrowick.Game;

/// <summary>Lets characters live in town.</summary>
[Unbuilt("people")]
public sealed class MapCharacterManager : ASingleton<MapCharacterManager>
{
    /// <summary>Another player may log in.</summary>
    public void Reset() { }

    /// <summary>Something has changed that may bring characters, or send them away.</summary>
    public void UpdateSpawnRules(bool updateEvenDuringStoryMode) { }
}
