namespace Marrowick.Game;

/// <summary>Plays the music that fits where the player is. There is none yet.</summary>
public sealed partial class MusicManager : ASingleton<MusicManager>
{
    public void StopMusic() { }
}
