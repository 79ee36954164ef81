/*
 * Connects the controls of the cheat menu to CheatsController, the stored preferences and the
 * scene manager. Created copies the controller's settings into the controls and fills the currency
 * list, Started sets up what depends on the session, the music and the ads, and Destroyed removes
 * the event handlers. In between, the change handlers pass input straight to the controller, which
 * holds the settings, so the view keeps no copy of them. Leaving goes through Close, which can run
 * an action once the scene is gone. The save and ad buttons share statusText for their messages.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Cheat menu. Its switches show the current settings, which are all off.</summary>
public sealed partial class CheatsView : Component
{
    /// <summary>
    /// The count is stored under this key, so changing it would lose sight of the counts already
    /// saved.
    /// </summary>
    private const string PlayedLevelsKey = "CPE_num_levels_played";

    [Authored] internal Toggle UnlockAllCharactersToggle = null!;
    [Authored] internal Toggle TutorialsActiveToggle = null!;
    [Authored] internal Toggle UnlockAllFeaturesToggle = null!;
    [Authored] internal Toggle ForceEnableDeviceToggle = null!;
    [Authored] internal Toggle GdprEnabledToggle = null!;
    [Authored] internal Toggle IsUnderageToggle = null!;
    [Authored] internal Toggle LocalizationToggle = null!;
    [Authored] internal Toggle DailyLoginActiveToggle = null!;
    [Authored] internal Toggle EventPopupsActiveToggle = null!;
    [Authored] internal Toggle autosaveEnabledToggle = null!;
    [Authored] internal Toggle autosaveTutorialEnabledToggle = null!;
    [Authored] internal InputField autosavePrefixText = null!;
    [Authored] internal InputField autosaveCountText = null!;
    [Authored] internal InputField autosaveTutorialPrefixText = null!;
    [Authored] internal InputField autosaveTutorialCountText = null!;
    [Authored] internal InputField localizationDummyPassLengthText = null!;
    [Authored] internal Label autosaveLastTagText = null!;

    [Authored] internal Label statusText = null!;
    [Authored] internal Label cpePlayLevelsAmountText;
    [Authored] internal Label toggleSDLDText = null!;

    [Authored] internal SceneObject mainSceneButtonObj = null!;

    /// <summary>Hidden without a session.</summary>
    [Authored] internal SceneObject requiresLogin = null!;

    /// <summary>
    /// The scene that Close pops, looked up by name.
    /// </summary>
    [Authored] internal string m_SceneNameToClose = ScenePaths.kCheatsMenu.name!;

    private CheatsController m_Controller = null!;

    /// <summary>Set when the menu has started its music and has to stop it.</summary>
    private bool m_PlayingCheatScreenMusic;

    public void OnCloseButton() => Close(null);

    public void OnMainSceneButtonClicked() => SessionManager.Instance.ForceRestartGame();

    /// <summary>
    /// Checked means switched off, despite the names of the toggle and this method. Created reads
    /// GetDailyDeliveryOff in the same sense, so neither side may be negated alone.
    /// </summary>
    public void OnDailyLoginActive(bool isOn) => m_Controller.SetDailyDeliveryOff(isOn);

    /// <summary>
    /// As with the daily login, checked means off, and Created reads it back the same way.
    /// </summary>
    public void OnEventPopupsActive(bool isOn) => m_Controller.SetEventPopupsOff(isOn);

    public void OnForceEnableDevice(bool isOn) { }

    public void OnLocalizationDummyPassToggle(bool isOn) => OnLocalizationDummyPassLengthChange();

    /// <summary>Parses the length without using it.</summary>
    public void OnLocalizationDummyPassLengthChange() =>
        _ = float.TryParse(localizationDummyPassLengthText.Text, CultureInfo.InvariantCulture, out _);

    public void OnAutosaveEnableToggle(bool isOn) => m_Controller.SetAutosaveEnabled(isOn);

    public void OnAutosaveTutorialEnableToggle(bool isOn) => m_Controller.SetAutosaveTutorialEnabled(isOn);

    public void OnAutosavePrefixChanged(string text) => m_Controller.SetAutosavePrefix(text.Trim());

    public void OnAutosaveTutorialPrefixChanged(string text) => m_Controller.SetAutosaveTutorialPrefix(text.Trim());

    public void OnAutosaveCountChanged(string text)
    {
        // Text that is not an int, such as an empty field during typing, is ignored, so the
        // controller keeps its last count. Zero and negative numbers are passed on.
        if (int.TryParse(text.Trim(), out var count))
            m_Controller.SetAutosaveCnt(count);
    }

    public void OnAutosaveTutorialCountChanged(string text)
    {
        if (int.TryParse(text.Trim(), out var count))
            m_Controller.SetAutosaveTutorialCnt(count);
    }

    public void OnTutorialCheatsButton() => SceneManager.Instance.PushScene(ScenePaths.kTutorialCheats);

    public void OnCharacterCheatsButton() => SceneManager.Instance.PushScene(ScenePaths.kCharacterCheats);

    public void OnSocialTeamCheatsButton() => SocialTeamCheatsModal.Show();

    public void OnCPEPlayLevelsIncrement() => SetPlayedLevels(PlayedLevels + 1);

    public void OnCPEPlayLevelsDecrement()
    {
        // Keeps the count from dropping below zero.
        if (PlayedLevels > 0)
            SetPlayedLevels(PlayedLevels - 1);
    }

    /// <summary>Only shows the resolution, because there is a single set of assets.</summary>
    public void OnSDLDButtonClicked() =>
        toggleSDLDText.Text = LowMemoryUtils.InLowMemoryMode ? "Switch to SD" : "Switch to LD";

    public void OnTriggerLowMemoryClicked() => Runtime.Host.ReportLowMemory();

    protected override void Created()
    {
        // Has to come first, because the lines below and the change handlers read this field.
        m_Controller = CheatsController.Instance;
        UnlockAllCharactersToggle.IsChecked = m_Controller.GetUnlockAllCharacters();
        // Holds the "off" setting, so a checked box means that tutorials are disabled.
        TutorialsActiveToggle.IsChecked = m_Controller.GetTutorialsOff();
        UnlockAllFeaturesToggle.IsChecked = m_Controller.GetUnlockAllFeatures();
        ForceEnableDeviceToggle.IsChecked = m_Controller.GetForceEnableDevice();
        GdprEnabledToggle.IsChecked = m_Controller.GetGdprForceEnabled();
        IsUnderageToggle.IsChecked = m_Controller.GetIsUnderageForceEnabled();
        LocalizationToggle.IsChecked = m_Controller.GetLocalizationDummyPass();
        DailyLoginActiveToggle.IsChecked = m_Controller.GetDailyDeliveryOff();
        EventPopupsActiveToggle.IsChecked = m_Controller.GetEventPopupsOff();
        autosaveEnabledToggle.IsChecked = m_Controller.GetAutosaveEnabled();
        autosaveTutorialEnabledToggle.IsChecked = m_Controller.GetAutosaveTutorialEnabled();
        // Uses the same culture as the parsing in OnLocalizationDummyPassLengthChange, so a
        // decimal point is written and read alike under any system language.
        localizationDummyPassLengthText.Text =
            m_Controller.GetLocalizationDummyPassLength().ToString(CultureInfo.InvariantCulture);
        autosaveCountText.Text = $"{m_Controller.GetAutosaveCnt()}";
        autosaveTutorialCountText.Text = $"{m_Controller.GetAutosaveTutorialCnt()}";
        autosavePrefixText.Text = autosaveTutorialPrefixText.Text = autosaveLastTagText.Text = "";
        // The button is optional. Without one, the object is still shown or hidden below.
        var toMain = mainSceneButtonObj.GetComponent<Button>();
        if (toMain != null)
            toMain.Clicked.Add(OnMainSceneButtonClicked);
        // Offers the way to the main scene just while that scene is not loaded.
        mainSceneButtonObj.IsActive = !SceneManager.Instance.IsSceneLoaded(ScenePaths.kMain);
        FillCurrencies();
        OnSDLDButtonClicked();
    }

    protected override void Started()
    {
        requiresLogin.IsActive = SessionManager.Instance.IsLoggedIn;
        // Preloads the placement that OnTestRewardedAdButton shows later.
        if (requiresLogin.IsActive)
            VeskaAdsManager.Instance.PreloadRewardedAd(AdPlacementName);
        // Starts music only in silence. The flag records that, so Close does not stop music that
        // was already playing when the menu opened.
        if (MusicManager.Instance.CurrentMusicState == MusicManager.MusicState.NONE)
        {
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapMellow);
            m_PlayingCheatScreenMusic = true;
        }
        ShowPlayedLevels();
        // Clears the status text and draws the first ad reward.
        EnableAdButtons("", true);
    }

    protected override void Destroyed()
    {
        genericCurrencyDropdown.Changed.Remove(OnGenericCurrencySelectionChanged);
        StopListeningToAds();
        // Covers a login that is still pending when the menu goes away. The event is static and
        // would otherwise call a destroyed view.
        FacebookManager.OnFacebookLoginComplete -= OnFacebookLoginComplete;
    }

    /// <summary>
    /// Read from the preferences each time, so there is no cached count that could go stale.
    /// </summary>
    private static int PlayedLevels => Runtime.Preferences.GetInteger(PlayedLevelsKey);

    /// <summary>
    /// The action runs from the success callback of the pop, so it can open another window without
    /// the menu in the way. Null just closes.
    /// </summary>
    private void Close(Action? whenGone)
    {
        if (m_PlayingCheatScreenMusic)
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.NONE);
        SceneManager.Instance.PopScene(m_SceneNameToClose, onPopSceneSucceeded: _ => whenGone?.Invoke());
    }

    private void SetPlayedLevels(int count)
    {
        // Stored before it is shown, because ShowPlayedLevels reads the count back from the
        // preferences.
        Runtime.Preferences.SetInteger(PlayedLevelsKey, count);
        ShowPlayedLevels();
    }

    private void ShowPlayedLevels() => cpePlayLevelsAmountText.Text = $"{PlayedLevels}";
}
