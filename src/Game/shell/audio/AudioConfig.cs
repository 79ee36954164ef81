using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>List of sound banks, and the music for each state of the game.</summary>
public sealed class AudioConfig : DataAsset
{
    public BankInfo[] AudioBanks = [];
    public MusicToBankMap[] MusicToBankMaps = [];
    public MusicStateInfo[] MusicStates = [];

    /// <summary>Sets the name of each state, and sorts them by name. Used when editing this asset.</summary>
    public void SortMusicStateInfo()
    {
        foreach (var info in MusicStates)
            info.musicStateName = info.musicState.ToString();
        Array.Sort(MusicStates, static (a, b) => string.CompareOrdinal(a.musicStateName, b.musicStateName));
    }
}
