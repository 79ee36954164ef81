using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Sound settings of all features: the banks, and the music for each state of the game. Effects need no entry as long
/// as they may go into the bank that is always loaded.
/// </summary>
internal sealed class SoundPlan
{
    /// <summary>Bank of all effects that are in no other one.</summary>
    public const string Master = "MasterBank";

    public const string Music = "Music";

    private readonly Dictionary<string, BankInfo> m_Banks = [];
    private readonly Dictionary<string, string> m_BankOfFolder = [];
    private readonly Dictionary<MusicManager.MusicState, MusicStateInfo> m_States = [];

    /// <summary>Sorted by name, so that the order of features does not matter.</summary>
    public BankInfo[] Banks => [.. m_Banks.Values.OrderBy(bank => bank.bankName, StringComparer.Ordinal)];

    public MusicStateInfo[] States => [.. m_States.Values.OrderBy(state => state.musicState)];

    public List<MusicPiece> Pieces { get; } = [];

    /// <summary>Films with the scores that only they use, and the bundle for both.</summary>
    public List<(string Score, VideoClip Film, BundleDraft Bundle)> Films { get; } = [];

    /// <param name="folders">
    /// Folders of effects that go into this bank: "map" for "event:/sfx/map/ambience/surf". An entry of two words
    /// overrides the bank of its first word.
    /// </param>
    public void AddBank(string name, string bundle, BankPriority priority = BankPriority.NONE, params string[] folders)
    {
        var info = new BankInfo
        {
            bankName = name, assetBundleName = bundle, priority = priority, fallbackBankName = "",
        };
        if (!m_Banks.TryAdd(name, info))
            throw new ArgumentException($"Two features add the bank {name}.", nameof(name));
        foreach (var folder in folders)
        {
            if (!m_BankOfFolder.TryAdd(folder, name))
                throw new ArgumentException($"{m_BankOfFolder[folder]} and {name} both have the effects of {folder}.");
        }
    }

    /// <summary>Plays the piece from this state on, with these parameters.</summary>
    /// <param name="path">Empty for the music of the venue.</param>
    public void Play(MusicManager.MusicState state, string path, params (string Name, float Value)[] parameters)
    {
        var info = new MusicStateInfo
        {
            musicStateName = state.ToString(),
            musicState = state,
            musicEventPath = path,
            parameters = Array.ConvertAll(parameters, one => new EventParameter { name = one.Name, value = one.Value }),
        };
        if (!m_States.TryAdd(state, info))
            throw new ArgumentException($"Two features say what plays in the state {state}.", nameof(state));
    }

    public string BundleOf(string bank) => m_Banks[bank].assetBundleName;

    /// <summary>Bank of an effect, by its path.</summary>
    public string BankOf(string path)
    {
        var words = path.Split('/');
        return m_BankOfFolder.GetValueOrDefault($"{words[2]}/{words[3]}")
            ?? m_BankOfFolder.GetValueOrDefault(words[2], Master);
    }
}
