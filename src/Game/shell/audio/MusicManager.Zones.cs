namespace Marrowick.Game;

public sealed partial class MusicManager
{
    /// <summary>What is heard where the player looks around in town.</summary>
    [Unbuilt("town")]
    public MusicState GetMusicStateForCurrentMapZone() => LastKnownMapMusicState;
}
