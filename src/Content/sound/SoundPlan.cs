using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// What features say about sounds: which banks there are, and what the music does in each state of the game. Effects
/// need nothing here, as long as the bank that is always there may have them.
/// </summary>
internal sealed class SoundPlan
{
    /// <summary>It has all effects for which there is no other bank.</summary>
    public const string Master = "MasterBank";

    public const string Music = "Music";

    private readonly Dictionary<string, BankInfo> m_Banks = [];
    private readonly Dictionary<string, string> m_BankOfFolder = [];
    private readonly Dictionary<MusicManager.MusicState, MusicStateInfo> m_States = [];

    /// <summary>In the order of their names, whatever that of the features is.</summary>
    public BankInfo[] Banks => [.. m_Banks.Values.OrderBy(bank => bank.bankName, StringComparer.Ordinal)];

    public MusicStateInfo[] States => [.. m_States.Values.OrderBy(state => state.musicState)];

    public List<MusicPiece> Pieces { get; } = [];

    /// <summary>Films with the names of the scores that are theirs alone, and where both lie.</summary>
    public List<(string Score, VideoClip Film, BundleDraft Bundle)> Films { get; } = [];

    /// <param name="folders">
    /// It has the effects with such a word behind "event:/sfx/": "map" for "event:/sfx/map/ambience/surf". Two words
    /// take their part out of what another bank has.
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

    /// <summary>From this state on the piece plays, with these parameters.</summary>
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

    /// <summary>The bank of an effect, by its path.</summary>
    public string BankOf(string path)
    {
        var words = path.Split('/');
        return m_BankOfFolder.GetValueOrDefault($"{words[2]}/{words[3]}")
            ?? m_BankOfFolder.GetValueOrDefault(words[2], Master);
    }
}
