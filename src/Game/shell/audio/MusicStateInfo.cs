namespace Marrowick.Game;

public sealed class MusicStateInfo
{
    public string musicStateName = "";
    public MusicManager.MusicState musicState;
    public MusicManager.MusicGroup musicGroup;

    /// <summary>Empty for the music of the current venue.</summary>
    public string musicEventPath = "";
    public EventParameter[] parameters = [];
}
