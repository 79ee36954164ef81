namespace Marrowick.Game;

public sealed class MusicStateInfo
{
    public string musicStateName = "";
    public MusicManager.MusicState musicState;
    public MusicManager.MusicGroup musicGroup;

    /// <summary>Without one it is the music of the venue.</summary>
    public string musicEventPath = "";
    public EventParameter[] parameters = [];
}
