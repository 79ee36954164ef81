using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Which banks of sounds there are, and what music belongs to which state of the game.</summary>
public sealed class AudioConfig : DataAsset
{
    public BankInfo[] AudioBanks = [];
    public MusicToBankMap[] MusicToBankMaps = [];
    public MusicStateInfo[] MusicStates = [];
}
