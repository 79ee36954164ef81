using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Which banks of sounds there are, and what music belongs to which state of the game.</summary>
public sealed class AudioConfig : DataAsset
{
    public BankInfo[] AudioBanks = [];
    public MusicToBankMap[] MusicToBankMaps = [];
    public MusicStateInfo[] MusicStates = [];

    /// <summary>Names all states and puts them in the order of their names. For those who write this asset.</summary>
    public void SortMusicStateInfo()
    {
        foreach (var info in MusicStates)
            info.musicStateName = info.musicState.ToString();
        Array.Sort(MusicStates, static (a, b) => string.CompareOrdinal(a.musicStateName, b.musicStateName));
    }
}
