/*
 * Connects the controls of the scene to level generation and writes the results as .csv files.
 * Created prepares the controls and requests the initialization; the start button and the
 * submission check then both enter through OnVenueSelectionMade. That method goes straight to
 * ProcessSelectedVenues, except for infinite levels that are not available yet, where it parks the
 * step in m_OnInfinitePlayPopulated until TryToGoOn can run it. ProcessCSV averages the collected
 * rolls, saves them and makes the buttons usable again through GetReady.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Has the server generate the levels of a venue many times, and writes statistics of the orders. Its scene runs
/// independently of the game and starts with a login.
/// </summary>
public sealed partial class RorodedivController : Component
{
    public const string UpgradeMapFileName = "upgrade_map.csv";

    private const string ReadyText = "Ready to Roll";

    [Authored] internal InputField VenueInputField = null!;
    [Authored] internal InputField MinChapterInputField = null!;
    [Authored] internal InputField RollCountInputField = null!;
    [Authored] internal InputField CSVSaveFileDestInputField = null!;
    [Authored] internal ButtonAdv StartButton = null!;
    [Authored] internal Label ProgressText = null!;
    [Authored] internal Dropdown m_VenueLevelTypeDropdown = null!;
    [Authored] internal ButtonAdv UpgradeMapButton = null!;
    [Authored] internal ButtonAdv SubmissionChecklistButton = null!;
    [Authored] internal SceneObject SubmissionInProgress = null!;
    [Authored] internal Label SubmissionInProgressText = null!;
    [Authored] internal ButtonAdv DevSettingsButton = null!;
    [Authored] internal SceneObject[] objectsActivatedAfterInit = [];

    private int m_SelectedVenueId;
    private int m_MinChapterId = 1;
    private int m_RollCount = 1;
    private VenueLevelType m_VenueLevelType;
    /// <summary>
    /// Null until Created has assigned it, as is m_InfinitePlay, so the clean-up in
    /// StopWaitingForInfinitePlay has to allow for null.
    /// </summary>
    private FeatureUnlockManager? m_UnlockManager;
    private InfiniteQuickPlayCache? m_InfinitePlay;

    /// <summary>Called once a quick play level is available.</summary>
    private Action? m_OnInfinitePlayPopulated;

    /// <summary>Kind of levels to generate.</summary>
    public enum VenueLevelType
    {
        /// <summary>
        /// Dropdown indexes are cast to this enum, so its values must stay consecutive from 0.
        /// </summary>
        Story,
        NIP,
        VIP,
        Episode,
        Infinite,
    }

    public void OnStartButtonClicked()
    {
        // The buttons stay off after a successful start, until GetReady turns them on. If the
        // start itself throws, the catch block has to do it, or no further run could be started.
        SetGlobalInteractibleStateForButtons(false);
        try
        {
            OnVenueSelectionMade();
        }
        catch (Exception fault)
        {
            SetGlobalInteractibleStateForButtons(true);
            DebugUtils.LogError(
                "Couldn't get valid venue id and/or roll count from input field(s).", forwardedException: fault);
        }
    }

    public void OnDevSettingsButtonClicked() => SceneManager.Instance.PushScene(ScenePaths.kDevSettingsMenu);

    public void OnUpgradeMapButtonClicked()
    {
        try
        {
            m_SelectedVenueId = NumberIn(VenueInputField);
            var csv = UpgradeMapCSVGenerator.GenerateCSV(m_SelectedVenueId);
            // TryWrite logs its own failures, so the catch below is left with unreadable numbers
            // and the ArgumentException for a missing venue.
            TryWrite(UpgradeMapFileName, csv, "Failed to save out upgrade map .csv file.");
        }
        catch (Exception fault) when (fault is FormatException or OverflowException or ArgumentException)
        {
            DebugUtils.LogError("Couldn't list the upgrades of this venue.", forwardedException: fault);
        }
    }

    public void OnRewardResponse(bool success, HttpResponse? response, string message)
    {
        SetGlobalInteractibleStateForButtons(true);
        ProgressText.Text = $"Reward success={success}. {message}";
    }

    /// <summary>
    /// DevSettingsButton is not part of the chain and stays usable while these three are off.
    /// </summary>
    public void SetGlobalInteractibleStateForButtons(bool isInteractible) =>
        StartButton.IsInteractable = UpgradeMapButton.IsInteractable = SubmissionChecklistButton.IsInteractable =
            isInteractible;

    public static Level.LevelType LevelTypeFromVenueLevelType(VenueLevelType type) => type switch
    {
        VenueLevelType.Story => Level.LevelType.story,
        VenueLevelType.NIP => Level.LevelType.nip,
        VenueLevelType.VIP => Level.LevelType.vip,
        VenueLevelType.Episode => Level.LevelType.episode,
        VenueLevelType.Infinite => Level.LevelType.infinite,
        _ => Level.LevelType.unknown,
    };

    protected override void Created()
    {
        ShowObjectsActivatedAfterInit(false);
        StartButton.Clicked.Add(OnStartButtonClicked);
        DevSettingsButton.Clicked.Add(OnDevSettingsButtonClicked);
        UpgradeMapButton.Clicked.Add(OnUpgradeMapButtonClicked);
        SubmissionChecklistButton.Clicked.Add(OnSubmissionChecklistButtonClicked);
        // Nothing can be started until the initialization is through.
        SetGlobalInteractibleStateForButtons(false);
        SubmissionInProgress.IsActive = false;
        // The texts must be set before the next line, since NumberIn throws on an empty field.
        VenueInputField.Text = MinChapterInputField.Text = RollCountInputField.Text = "1";
        (m_SelectedVenueId, m_RollCount) = (NumberIn(VenueInputField), NumberIn(RollCountInputField));
        CSVSaveFileDestInputField.Text = WorkshopFiles.Folder;
        m_VenueLevelTypeDropdown.ClearOptions();
        // GetNames lists the names in value order, which is what lets OnVenueSelectionMade use the
        // index as the enum value.
        m_VenueLevelTypeDropdown.AddOptions(Enum.GetNames<VenueLevelType>());
        m_VenueLevelTypeDropdown.Index = 0;
        RequestInit();
        m_UnlockManager = FeatureUnlockManager.Instance;
        m_InfinitePlay = InfiniteQuickPlayCache.Instance;
    }

    protected override void Destroyed()
    {
        // A handler left on the play cache or the unlock manager would call into a destroyed
        // component.
        StopWaitingForInfinitePlay();
        // Ends the last generated level, which the server considers running.
        if (m_Chapters.Count > 0)
            LevelSelectionController.InstanceOrNull?.DeselectVenue();
    }

    /// <summary>
    /// Throws FormatException for text that is empty or no whole number, and OverflowException
    /// beyond the range of int. Callers have to handle both.
    /// </summary>
    private static int NumberIn(InputField field) => int.Parse(field.Text, CultureInfo.InvariantCulture);

    private void ShowObjectsActivatedAfterInit(bool isShown) =>
        Array.ForEach(objectsActivatedAfterInit, shown => shown.IsActive = isShown);

    /// <summary>
    /// Expects m_SelectedVenueId to be set. It may return before any level is generated, when it
    /// has to wait for infinite play.
    /// </summary>
    private void OnVenueSelectionMade()
    {
        // An index without a matching value, such as -1, keeps the level type chosen before.
        if (Enum.IsDefined((VenueLevelType)m_VenueLevelTypeDropdown.Index))
            m_VenueLevelType = (VenueLevelType)m_VenueLevelTypeDropdown.Index;
        if (m_VenueLevelType != VenueLevelType.Infinite || m_InfinitePlay!.IsUnlockedAndPopulated())
        {
            ProcessSelectedVenues();
            return;
        }
        Log.Debug($"Waiting until infinite play is unlocked and populated. Status: {m_InfinitePlay.GetStatus()}");
        // The next step is stored before the handlers are added, because TryToGoOn does nothing
        // while it is null.
        m_OnInfinitePlayPopulated = ProcessSelectedVenues;
        // Infinite play has to be both unlocked and populated, and either may come last. Both
        // events therefore lead to TryToGoOn, which tests the whole condition again.
        m_InfinitePlay.OnStatusUpdated += OnInfiniteStatusUpdated;
        m_UnlockManager!.AddListener(FeatureUnlockType.InfinitePlay, TryToGoOn);
    }

    private void OnInfiniteStatusUpdated(InfiniteQuickPlayStatus status) => TryToGoOn();

    private void TryToGoOn()
    {
        if (m_OnInfinitePlayPopulated is not { } next)
            return;
        if (!m_InfinitePlay!.IsUnlockedAndPopulated())
        {
            Log.Debug($"Waiting until infinite play is populated. Status: {m_InfinitePlay.GetStatus()}");
            return;
        }
        // Stops waiting before the step runs, so a later event can't start it twice and a new wait
        // begun by the step isn't cancelled. The local variable next keeps the step after the
        // field is cleared.
        StopWaitingForInfinitePlay();
        InvokeUtils.ProtectedInvoke(next);
    }

    private void StopWaitingForInfinitePlay()
    {
        m_OnInfinitePlayPopulated = null;
        m_InfinitePlay?.OnStatusUpdated -= OnInfiniteStatusUpdated;
        m_UnlockManager?.RemoveListener(FeatureUnlockType.InfinitePlay, TryToGoOn);
    }

    /// <summary>
    /// Reduces the rolls of each level to one average. The ordered dictionaries keep chapters and
    /// levels in the order of m_FinalRollResultsToOutput.
    /// </summary>
    private void ProcessCSV()
    {
        ProgressText.Text = "Saving out .csv...";
        var results = new OrderedDictionary<ChapterPath, OrderedDictionary<int, LevelRollResult>>();
        foreach (var (chapter, levels) in m_FinalRollResultsToOutput)
        {
            // The inner table must exist before the loop below writes into it.
            results[chapter] = [];
            foreach (var (level, rolls) in levels)
                results[chapter][level] = RorodedivDiceRoll.GetAverageRoll(rolls);
        }
        var csv = RorodedivCSVGenerator.GenerateCSV(m_SelectedVenueId, m_CachedPartyModels, results);
        // Uses the 12-hour clock with its AM or PM mark, so 17:05:09 ends in 05-05-09-PM. Dashes
        // replace the colons, which some file systems reject in names.
        var date = Runtime.Clock.LocalDate.ToString("yyyy-MM-dd_hh-mm-ss-tt", CultureInfo.InvariantCulture);
        TryWrite(
            $"venue_{m_SelectedVenueId}_{m_VenueLevelType}_rorodediv_{date}.csv", csv,
            "Failed to save out rorodediv .csv file.");
        // Reached even when the file could not be written, since TryWrite does not pass exceptions
        // on.
        GetReady();
    }

    /// <summary>
    /// Reads the target folder at the time of writing, so an edit during a run still counts.
    /// Failures are logged with the caller's message.
    /// </summary>
    private void TryWrite(string name, string csv, string failure)
    {
        try
        {
            WorkshopFiles.Write(CSVSaveFileDestInputField.Text, name, csv);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(failure, forwardedException: fault);
        }
    }

    private void GetReady()
    {
        SetGlobalInteractibleStateForButtons(true);
        ProgressText.Text = ReadyText;
    }
}
