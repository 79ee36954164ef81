using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The one owner of what the game keeps on the device: preferences by key, and a save file for each player.
/// </summary>
public sealed partial class LocalSaveManager : ASingleton<LocalSaveManager>
{
    private const string DefaultLanguage = "en";

    /// <summary>What outlives the deletion of an account.</summary>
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

    /// <summary>The player's choice, else the language of the device if the game speaks it.</summary>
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

    /// <summary>In server milliseconds.</summary>
    public long LastDailyDealsEndDate
    {
        get => GetLongValue("dailyDealsLastEndDate");
        set => SetLongValue("dailyDealsLastEndDate", value);
    }

    /// <summary>A day without a time.</summary>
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

    /// <summary>Empty before the first login. Each server has players of its own.</summary>
    public string GetPlayerId() => GetValue(PlayerIdKey, "");

    /// <summary>On the disk at once: without it the player would start anew.</summary>
    public void SetPlayerId(string playerId)
    {
        SetValue(PlayerIdKey, playerId);
        Flush();
        OpenSaveFile();
    }

    public int GetIntValue(string key, int defaultValue) => Runtime.Preferences.GetInteger(key, defaultValue);

    public void SetIntValue(string key, int value) => Runtime.Preferences.SetInteger(key, value);

    public string GetValue(string key, string defaultValue) => Runtime.Preferences.GetText(key, defaultValue);

    public void SetValue(string key, string value) => Runtime.Preferences.SetText(key, value);

    /// <summary>Times are kept as text; 0 when there is none.</summary>
    public long GetLongValue(string key) => long.TryParse(GetValue(key, ""), out var value) ? value : 0;

    public void SetLongValue(string key, long value) => SetValue(key, value.ToString());

    public void Flush() => Runtime.Preferences.Flush();

    /// <summary>
    /// Forgets the player, his save file, the selection and everything else but the developer's choices. On the disk at
    /// once: else the next start would look for him.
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
