using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Local storage: preferences by key, and a save file per player.</summary>
public sealed partial class LocalSaveManager : ASingleton<LocalSaveManager>
{
    private const string DefaultLanguage = "en";

    /// <summary>Keys that are kept when the account is deleted.</summary>
    private static readonly string[] s_LastingNumbers =
    [
        "has_played_intro",
        LocalDevSettingsController.kPPLocalUseEditorAssets,
        LocalDevSettingsController.kPPLocalUseOverrideApiServer,
        LocalDevSettingsController.kPPLocalUseProxy,
    ];

    private static readonly string[] s_LastingTexts =
        [LocalDevSettingsController.kPPLocalOverrideApiServerUrl, LocalDevSettingsController.kProxyUrl];

    public readonly HashSet<string> supportedLanguages = [DefaultLanguage, "fr", "it", "de", "es"];

    /// <summary>Times at which boosts were explained since the start of the game.</summary>
    private readonly Dictionary<int, double> m_Explanations = [];

    public bool HasPlayedIntro
    {
        get => GetIntValue("has_played_intro", 0) > 0;
        set => SetIntValue("has_played_intro", value ? 1 : 0);
    }

    public int SelectedVenue
    {
        get => GetIntValue("selectedVenue", 1);
        set => SetIntValue("selectedVenue", value);
    }

    public int SelectedChapter
    {
        get => GetIntValue("selectedChapter", 1);
        set => SetIntValue("selectedChapter", value);
    }

    public int SelectedLevel
    {
        get => GetIntValue("selectedLevel", 1);
        set => SetIntValue("selectedLevel", value);
    }

    /// <summary>Player's choice, or else the device language if the game supports it.</summary>
    public string SelectedLanguage
    {
        get
        {
            var language = GetValue("selectedLanguage", "");
            if (language.Length == 0)
            {
                language = GetDeviceLanguage();
                SelectedLanguage = language;
            }
            return language;
        }
        set => SetValue("selectedLanguage", value);
    }

    public int TotalSecondsInGame
    {
        get => GetIntValue("tig", 0);
        set => SetIntValue("tig", value);
    }

    /// <summary>1 once the device was linked to an account.</summary>
    public int LinkedDevice
    {
        get => GetIntValue("linkedDevice", 0);
        set => SetIntValue("linkedDevice", value);
    }

    /// <summary>Server time in milliseconds.</summary>
    public long LastDailyDealsEndDate
    {
        get => GetLongValue("dailyDealsLastEndDate");
        set => SetLongValue("dailyDealsLastEndDate", value);
    }

    /// <summary>Date without time.</summary>
    public DateTime PrevPriorityOfferPopupDate
    {
        get => DateTime.TryParse(GetValue("prevPriorityOfferPopUpDate", ""), out var date) ? date : DateTime.MinValue;
        set => SetValue("prevPriorityOfferPopUpDate", value.ToLongDateString());
    }

    public string PlayerId => GetPlayerId();

    private static string PlayerIdKey => "playerId-" + HttpController.Instance.GetBaseUrl(Endpoint.kMarrowickApi);

    public string GetDeviceLanguage()
    {
        var language = Runtime.Facts.Language;
        return supportedLanguages.Contains(language) ? language : DefaultLanguage;
    }

    public bool GetShouldPlaySecretMenuUnlockAnim() => GetIntValue("secretMenuPlayUnlockAnim", 0) == 1;

    public void SetShouldPlaySecretMenuUnlockAnim(bool value) =>
        SetIntValue("secretMenuPlayUnlockAnim", value ? 1 : 0);

    public bool GetPlayerConflictInProgress() => GetIntValue("playerConflictInProgress", 0) != 0;

    public void SetPlayerConflictInProgress(bool value) => SetIntValue("playerConflictInProgress", value ? 1 : 0);

    /// <summary>Empty before the first login. Each server has its own player ids.</summary>
    public string GetPlayerId() => GetValue(PlayerIdKey, "");

    /// <summary>Flushes immediately: if the id were lost, the player would start from scratch.</summary>
    public void SetPlayerId(string playerId)
    {
        SetValue(PlayerIdKey, playerId);
        Flush();
        OpenSaveFile();
    }

    /// <summary>
    /// Returns true when the player gets a boost for the first time, and while the window that tells of it is filled.
    /// </summary>
    public bool NeedsExplanation(int boostId)
    {
        const int longestWindow = 10;
        var (key, now) = ($"boostExplained_{boostId}", Runtime.Clock.RealTime);
        if (GetIntValue(key, 0) == 0)
        {
            SetIntValue(key, 1);
            m_Explanations[boostId] = now;
        }
        return m_Explanations.TryGetValue(boostId, out var start) && now - start < longestWindow;
    }

    /// <summary>Returns true after the first few shifts that bring a kind of reward, to explain it.</summary>
    /// <param name="key">Where the number of these shifts is stored.</param>
    public bool NeedsRewardNote(string key)
    {
        const int most = 4;
        var count = GetIntValue(key, 0);
        if (count < most)
            SetIntValue(key, count + 1);
        return count < most;
    }

    /// <summary>Returns whether the player has used a boost in a shift at least once.</summary>
    public bool HasUsedBoost(int boostId) => GetIntValue($"boostUsed_{boostId}", 0) != 0;

    public void SetBoostUsed(int boostId) => SetIntValue($"boostUsed_{boostId}", 1);

    public int GetIntValue(string key, int defaultValue) => Runtime.Preferences.GetInteger(key, defaultValue);

    public void SetIntValue(string key, int value) => Runtime.Preferences.SetInteger(key, value);

    public string GetValue(string key, string defaultValue) => Runtime.Preferences.GetText(key, defaultValue);

    public void SetValue(string key, string value) => Runtime.Preferences.SetText(key, value);

    /// <summary>Longs are stored as strings. Returns 0 when missing.</summary>
    public long GetLongValue(string key) => long.TryParse(GetValue(key, ""), out var value) ? value : 0;

    public void SetLongValue(string key, long value) => SetValue(key, value.ToString());

    public void Flush() => Runtime.Preferences.Flush();

    /// <summary>
    /// Deletes the player's id, save file and preferences, except developer settings. Flushes immediately, or the next
    /// start would log in as the deleted player.
    /// </summary>
    public void DeletePlayerPrefsForPlayerDelete()
    {
        var preferences = Runtime.Preferences;
        var numbers = s_LastingNumbers.Where(preferences.Has).ToDictionary(key => key, key => GetIntValue(key, 0));
        var texts = s_LastingTexts.Where(preferences.Has).ToDictionary(key => key, key => GetValue(key, ""));
        preferences.DeleteAll();
        foreach (var (key, value) in numbers)
            preferences.SetInteger(key, value);
        foreach (var (key, value) in texts)
            preferences.SetText(key, value);
        Flush();
        TryDelete(m_OpenPath);
        OpenSaveFile();
    }
}
