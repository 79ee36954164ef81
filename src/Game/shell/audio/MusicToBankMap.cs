namespace Marrowick.Game;

public struct MusicToBankMap
{
    public string musicEventPath;
    public string musicBankName;

    /// <summary>Music to play until the bank has loaded.</summary>
    public string fallbackMusicEventPath;

    /// <summary>Music that this piece turns into by itself. A request for that one does not restart this one.</summary>
    public string nextMusicEventPath;

    /// <summary>Venue to which the music belongs, or 0.</summary>
    public int venueId;
}
