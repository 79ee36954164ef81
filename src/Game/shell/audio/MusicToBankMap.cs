namespace Marrowick.Game;

public struct MusicToBankMap
{
    public string musicEventPath;
    public string musicBankName;

    /// <summary>Is played while the bank is not there yet.</summary>
    public string fallbackMusicEventPath;

    /// <summary>Music that this one turns into by itself: who asks for that one then lets this one play on.</summary>
    public string nextMusicEventPath;

    /// <summary>The venue whose music this is; 0 for none.</summary>
    public int venueId;
}
