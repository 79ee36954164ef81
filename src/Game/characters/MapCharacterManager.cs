namespace Marrowick.Game;

/// <summary>Lets characters live in town.</summary>
[Unbuilt("people")]
public sealed class MapCharacterManager : ASingleton<MapCharacterManager>
{
    /// <summary>Another player may log in.</summary>
    public void Reset() { }
}
