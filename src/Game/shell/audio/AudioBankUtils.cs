using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Loads banks of sounds out of their bundles. The required ones come first: without them nothing is heard, and no
/// other bank is loaded. Whoever asks is told exactly once whether it went well, perhaps before the call returns.
/// </summary>
public sealed class AudioBankUtils : ASingleton<AudioBankUtils>
{
    private readonly AudioConfigManager m_Config = AudioConfigManager.Instance;
    private int m_NumRequiredLoads;

    /// <summary>Hears the name of each bank that has been loaded.</summary>
    public event Action<string>? OnBankLoaded;

    /// <summary>A bank that is not there yet is replaced by its fallback.</summary>
    public void LoadBank(string bankName, Action<bool>? onComplete = null)
    {
        if (m_NumRequiredLoads == 0 && !RequiredBanksLoaded())
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        if (!IsBankLoaded(bankName) && !IsBankDownloaded(bankName))
            bankName = GetFallbackBankIfExists(bankName);
        if (IsBankLoaded(bankName) || !IsBankDownloaded(bankName))
        {
            InvokeUtils.ProtectedInvoke(onComplete, IsBankLoaded(bankName));
            return;
        }
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(GetAssetPathForBankName(bankName), (_, carrier) =>
        {
            var reference = carrier == null ? null : carrier.GetComponent<AudioBankRef>();
            var bank = reference == null ? null : reference.audioBankReference;
            if (bank != null && !IsBankLoaded(bankName))
                Take(bankName, bank);
            InvokeUtils.ProtectedInvoke(onComplete, bank != null);
        });
    }

    public void LoadRequiredBanks(Action<bool>? onComplete = null)
    {
        if (!m_Config.IsConfigLoaded())
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        m_NumRequiredLoads++;
        LoadAll(BankPriority.REQUIRED, areLoaded =>
        {
            m_NumRequiredLoads--;
            InvokeUtils.ProtectedInvoke(onComplete, areLoaded);
        });
    }

    public void LoadRequiredAndCriticalBanks(Action<bool>? onComplete = null) => LoadRequiredBanks(areLoaded =>
    {
        if (areLoaded)
            LoadAll(BankPriority.CRITICAL, onComplete);
        else
            InvokeUtils.ProtectedInvoke(onComplete, false);
    });

    /// <summary>What plays out of it plays on to its end. Required banks stay.</summary>
    public void UnloadBank(string bankName)
    {
        if (FindBank(bankName).priority != BankPriority.REQUIRED)
            Runtime.Sounds.Unload(bankName);
    }

    /// <summary>Keeps only the bank of the music that plays now.</summary>
    public void UnloadInactiveMusicBanks()
    {
        var current = m_Config.GetBankNameForMusicEvent(MusicManager.Instance.CurrentMusicEventName);
        if (current.Length == 0)
            return;
        foreach (var map in m_Config.GetMusicToBankMaps())
        {
            if (map.musicBankName != current)
                UnloadBank(map.musicBankName);
        }
    }

    public bool IsBankLoaded(string bankName) => Runtime.Sounds.IsLoaded(bankName);

    public bool IsBankDownloaded(string bankName) =>
        GetAssetPathForBankName(bankName) is { HasBundle: true } path
        && DLCController.Instance.BundleQueue.IsDownloaded(path.bundle);

    public bool RequiredBanksLoaded() =>
        m_Config.IsConfigLoaded() && AreAll(BankPriority.REQUIRED, IsBankLoaded);

    /// <summary>A fallback does as well as the critical bank that it stands in for.</summary>
    public bool RequiredAndCriticalBanksLoaded() =>
        RequiredBanksLoaded()
        && AreAll(BankPriority.CRITICAL, bank => IsBankLoaded(bank) || IsBankLoaded(GetFallbackBankIfExists(bank)));

    private bool AreAll(BankPriority priority, Predicate<string> condition) =>
        Array.TrueForAll(m_Config.GetAudioBanks(), bank => bank.priority != priority || condition(bank.bankName));

    private void LoadAll(BankPriority priority, Action<bool>? onComplete)
    {
        var banks = Array.FindAll(m_Config.GetAudioBanks(), bank => bank.priority == priority);
        var (numWaiting, areLoaded) = (banks.Length, true);
        if (numWaiting == 0)
            InvokeUtils.ProtectedInvoke(onComplete, true);
        foreach (var bank in banks)
        {
            LoadBank(bank.bankName, isLoaded =>
            {
                areLoaded &= isLoaded;
                if (--numWaiting == 0)
                    InvokeUtils.ProtectedInvoke(onComplete, areLoaded);
            });
        }
    }

    private void Take(string bankName, SoundBank bank)
    {
        Runtime.Sounds.Load(bank);
        InvokeUtils.ProtectedInvoke(OnBankLoaded, bankName);
        if (GetFallbackBankIfExists(bankName) is var fallback && fallback != bankName)
            UnloadBank(fallback);
    }

    /// <summary>The bank itself when nothing can stand in for it.</summary>
    private string GetFallbackBankIfExists(string bankName) =>
        FindBank(bankName).fallbackBankName is { Length: > 0 } fallback ? fallback : bankName;

    private AssetPath GetAssetPathForBankName(string bankName) => new(FindBank(bankName).assetBundleName, bankName);

    private BankInfo FindBank(string bankName) =>
        Array.Find(m_Config.GetAudioBanks(), bank => bank.bankName == bankName);
}
