/*
 * Loads and unloads sound banks by name, taking bundle, priority and fallback from the bank list
 * of AudioConfigManager. LoadRequiredBanks comes first, since LoadBank refuses requests unless the
 * required banks are loaded or on their way. LoadBank switches to the fallback if necessary,
 * fetches the asset and lets Take hand it to Runtime.Sounds, which knows what is loaded. LoadAll
 * merges the results of a group into one callback.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Loads sound banks from their bundles. Required banks come first; without them there is no sound, and no other bank
/// is loaded. Each callback runs exactly once with the result, possibly before the call returns.
/// </summary>
public sealed class AudioBankUtils : ASingleton<AudioBankUtils>
{
    private readonly AudioConfigManager m_Config = AudioConfigManager.Instance;
    /// <summary>
    /// A count rather than a flag, because calls of LoadRequiredBanks can overlap: the first to
    /// finish must not end the progress of the others.
    /// </summary>
    private int m_NumRequiredLoads;

    public AudioBankUtils() => AudioLogger.Log($"{this} Initialized!");

    /// <summary>Raised with the name of each loaded bank.</summary>
    public event Action<string>? OnBankLoaded;

    /// <summary>Always raised with true.</summary>
    public event Action<bool>? OnRequiredBanksLoaded;

    public bool RequiredBankLoadInProgress => m_NumRequiredLoads > 0;

    /// <summary>Loads the fallback of a bank that is not available yet.</summary>
    /// <param name="loadSampleData">Preloads the short sounds of the bank.</param>
    public void LoadBank(string bankName, Action<bool>? onComplete = null, bool loadSampleData = false)
    {
        // The gate stays open while required banks are loading, because LoadRequiredBanks fetches
        // them through this same method. Other banks requested in that time pass too.
        if (!RequiredBankLoadInProgress && !RequiredBanksLoaded())
        {
            NotifyLoadComplete(onComplete, false);
            return;
        }
        // From here on the name may be that of the fallback, so the path, the checks and the
        // result concern that bank: the caller can get true with only the fallback loaded.
        if (!IsBankLoaded(bankName) && !IsBankDownloaded(bankName))
            bankName = SwitchToFallback(bankName);
        // Two cases end here: a bank that is already loaded reports true, and one that is not
        // downloaded, even after the switch to a fallback, reports false.
        if (IsBankLoaded(bankName) || !IsBankDownloaded(bankName))
        {
            NotifyLoadComplete(onComplete, IsBankLoaded(bankName));
            return;
        }
        var path = GetAssetPathForBankName(bankName);
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(path, (_, carrier) =>
        {
            var reference = carrier == null ? null : carrier.GetComponent<AudioBankRef>();
            var bank = reference == null ? null : reference.audioBankReference;
            // Two requests for the same bank can both pass the earlier check before either
            // finishes. The later one then skips Take but still reports success.
            if (bank != null && !IsBankLoaded(bankName))
                Take(path, bank, loadSampleData);
            NotifyLoadComplete(onComplete, bank != null);
        });
    }

    public void LoadRequiredBanks(Action<bool>? onComplete = null)
    {
        // Does not wait for the configuration: the check starts its loading if possible, but this
        // call fails at once and the caller has to try again.
        if (!m_Config.IsConfigLoaded())
        {
            NotifyLoadComplete(onComplete, false);
            return;
        }
        // Remembered before loading, so a call that finds the banks already loaded does not raise
        // the event again.
        var wereLoaded = RequiredBanksLoaded();
        // Must precede LoadAll, or LoadBank would refuse the very banks that are required.
        m_NumRequiredLoads++;
        LoadAll(GetRequiredAudioBankNames(), areLoaded =>
        {
            // Lowered before the event and the callback, so that listeners no longer count this
            // load as in progress.
            m_NumRequiredLoads--;
            if (areLoaded && !wereLoaded)
                InvokeUtils.ProtectedInvoke(OnRequiredBanksLoaded, true);
            NotifyLoadComplete(onComplete, areLoaded);
        });
    }

    /// <summary>
    /// Critical banks are requested only after the required ones have succeeded; a failure in
    /// either group gives false.
    /// </summary>
    public void LoadRequiredAndCriticalBanks(Action<bool>? onComplete = null) => LoadRequiredBanks(areLoaded =>
    {
        if (areLoaded)
            LoadAll(GetCriticalAudioBankNames(), onComplete);
        else
            NotifyLoadComplete(onComplete, false);
    });

    /// <summary>Sounds that are playing continue to their end. Required banks stay loaded.</summary>
    public void UnloadBank(string bankName)
    {
        if (IsRequiredBank(bankName) || !IsBankLoaded(bankName))
            return;
        AudioLogger.Log($"{this} UNLOADING audio bank:{AudioLogger.ColorBankRef(bankName)}");
        Runtime.Sounds.Unload(bankName);
        AudioLogger.LogCurrentlyLoadedBanks();
    }

    /// <summary>Unloads the fallback once the bank itself has loaded.</summary>
    public void UnloadFallBackBankIfBankLoaded(string bankName)
    {
        // Without a fallback the lookup returns the bank itself, and the comparison then keeps
        // that bank from being unloaded.
        if (GetFallbackBankIfExists(bankName) is var fallback && fallback != bankName)
            UnloadBank(fallback);
    }

    /// <summary>Unloads all music banks except that of the current music.</summary>
    public void UnloadInactiveMusicBanks()
    {
        var current = m_Config.GetBankNameForMusicEvent(MusicManager.Instance.CurrentMusicEventName);
        // Music that is in no bank has an empty bank name. Going on would match no named bank and
        // unload them all.
        if (current.Length == 0)
            return;
        foreach (var map in m_Config.GetMusicToBankMaps())
        {
            // Compares banks rather than pieces of music, so a bank shared by several pieces stays
            // while one of them is current.
            if (map.musicBankName != current)
                UnloadBank(map.musicBankName);
        }
    }

    public bool IsBankLoaded(string bankName) => Runtime.Sounds.IsLoaded(bankName);

    public bool IsBankDownloaded(string bankName) =>
        GetAssetPathForBankName(bankName) is { HasBundle: true } path
        && DLCController.Instance.BundleQueue.IsDownloaded(path.bundle);

    public bool IsRequiredBank(string bankName) => FindBank(bankName).priority == BankPriority.REQUIRED;

    /// <summary>
    /// The configuration has to be checked first: AreAll is true for an empty list and would report
    /// success before any bank is known.
    /// </summary>
    public bool RequiredBanksLoaded() =>
        m_Config.IsConfigLoaded() && AreAll(BankPriority.REQUIRED, IsBankLoaded);

    /// <summary>Accepts a fallback in place of a critical bank.</summary>
    public bool CriticalBanksLoaded() =>
        m_Config.IsConfigLoaded()
        && AreAll(BankPriority.CRITICAL, bank => IsBankLoaded(bank) || IsBankLoaded(GetFallbackBankIfExists(bank)));

    public bool RequiredAndCriticalBanksLoaded() => RequiredBanksLoaded() && CriticalBanksLoaded();

    public bool GetRequiredBanksDownloaded() =>
        m_Config.IsConfigLoaded() && AreAll(BankPriority.REQUIRED, IsBankDownloaded);

    /// <summary>Empty before the configuration has loaded.</summary>
    public string[] GetRequiredAudioBankNames() => NamesOf(BankPriority.REQUIRED);

    /// <summary>Empty before the configuration has loaded.</summary>
    public string[] GetCriticalAudioBankNames() => NamesOf(BankPriority.CRITICAL);

    public AssetPath[] GetAllAudioBankAssetPaths() =>
        Array.ConvertAll(m_Config.GetAudioBanks(), bank => new AssetPath(bank.assetBundleName, bank.bankName));

    /// <summary>Returns the bank itself when it has no fallback.</summary>
    public string GetFallbackBankIfExists(string bankName) =>
        FindBank(bankName).fallbackBankName is { Length: > 0 } fallback ? fallback : bankName;

    public AssetPath GetAssetPathForBankName(string bankName) => new(FindBank(bankName).assetBundleName, bankName);

    private string[] NamesOf(BankPriority priority) =>
        [.. m_Config.GetAudioBanks().Where(bank => bank.priority == priority).Select(bank => bank.bankName)];

    private bool AreAll(BankPriority priority, Predicate<string> condition) =>
        Array.TrueForAll(m_Config.GetAudioBanks(), bank => bank.priority != priority || condition(bank.bankName));

    /// <summary>
    /// Goes one step only: a fallback that is itself not downloaded is not replaced by its own
    /// fallback.
    /// </summary>
    private string SwitchToFallback(string bankName)
    {
        var fallback = GetFallbackBankIfExists(bankName);
        if (fallback == bankName)
            return bankName;
        AudioLogger.Log(this + (IsBankLoaded(fallback)
            ? " The following bank is trying to load but it is NOT downloaded and its fallback is ALREADY loaded: "
                + AudioLogger.ColorBankRef(bankName)
            : $" The bank [{AudioLogger.ColorBankRef(bankName)}] is trying to load but it is NOT downloaded. "
                + $"Switching to fallback bank [{AudioLogger.ColorBankRef(fallback)}] "));
        return fallback;
    }

    /// <summary>
    /// An exception from the callback is logged and goes no further, so the loop in LoadAll still
    /// requests the remaining banks.
    /// </summary>
    private void NotifyLoadComplete(Action<bool>? onComplete, bool isLoaded)
    {
        try
        {
            onComplete?.Invoke(isLoaded);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                $"{this} Uncaught exception when notifying a delegate that {isLoaded} has loaded successfully!",
                forwardedException: fault);
        }
    }

    private void LoadAll(string[] banks, Action<bool>? onComplete)
    {
        // The count starts at the full number because LoadBank may answer at once. With three
        // banks it falls from 3 to 0 and only the last answer reports; one failure makes the
        // result false, but the other banks are still loaded.
        var (numWaiting, areLoaded) = (banks.Length, true);
        // An empty list gets no answers that could bring the count to zero, so success is reported
        // here and the loop does nothing.
        if (numWaiting == 0)
            NotifyLoadComplete(onComplete, true);
        foreach (var bank in banks)
        {
            LoadBank(bank, isLoaded =>
            {
                areLoaded &= isLoaded;
                if (--numWaiting == 0)
                    NotifyLoadComplete(onComplete, areLoaded);
            });
        }
    }

    /// <summary>
    /// The fallback is unloaded last, when the new bank is already in place, so there is no gap
    /// with neither of them loaded.
    /// </summary>
    private void Take(AssetPath path, SoundBank bank, bool loadSampleData)
    {
        AudioLogger.Log($"{this} LOADING audio bank from asset bundle: {path}");
        Runtime.Sounds.Load(bank, loadSampleData);
        AudioLogger.LogCurrentlyLoadedBanks();
        InvokeUtils.ProtectedInvoke(OnBankLoaded, path.name!);
        UnloadFallBackBankIfBankLoaded(path.name!);
    }

    /// <summary>
    /// An unlisted name gives the default BankInfo instead of an exception; if a name is listed
    /// twice, the first entry counts.
    /// </summary>
    private BankInfo FindBank(string bankName) =>
        Array.Find(m_Config.GetAudioBanks(), bank => bank.bankName == bankName);
}
