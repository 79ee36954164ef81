/*
 * Supplies what the shared intro and outro window needs for venue events: texts, viewed markers,
 * the camera move, and the home and leaderboard windows to open. Show passes the mode and instance
 * to Populate of the base class, which is where these overrides are put to use.
 */
namespace Marrowick.Game;

public sealed class VVEIntroOutroModal : AEventIntroOutroModal
{
    private protected override (ViewedItemType_IntId Intro, ViewedItemType_IntId Outro) ViewedWindows =>
        (ViewedItemType_IntId.VVEEventInstance_Intro, ViewedItemType_IntId.VVEEventInstance_Outro);

    /// <summary>
    /// Kept apart from the window markers, so a viewed window does not count as a viewed cutscene.
    /// </summary>
    private protected override (ViewedItemType_IntId Intro, ViewedItemType_IntId Outro) ViewedCutscenes =>
        (ViewedItemType_IntId.VVEEventInstance_ReintroCutscene, ViewedItemType_IntId.VVEEventInstance_OutroCutscene);

    private protected override string LogName => "VVEIntroOutrModal";

    private protected override MapQueuePauseSource PauseSource =>
        MapQueuePauseSource.VVEIntroOutroModalCloseAndShowCutscene;

    /// <param name="onDone">Called when the window is open or has failed to open.</param>
    public static void Show(Mode mode, LTEventInstance? vveEventInst, Action? onDone) => Show<VVEIntroOutroModal>(
        ScenePaths.kVVEIntroOutroModal, vveEventInst, (modal, instance) => modal.Populate(mode, instance), onDone);

    /// <summary>
    /// Any mode other than Intro gets the outro text.
    /// </summary>
    private protected override string GetBodyId(LTEvent ltEvent, Mode mode) =>
        mode == Mode.Intro ? "vve:intro_desc" : "vve:outro:desc";

    private protected override void LeadToPlace(LTEventInstance instance) => MapCameraManager.Instance
        .CameraPanZoomToAndOpenVVEEventArea(instance.eventId, null, comingFromMap: true);

    /// <summary>
    /// Hands onComplete on to the home window, which reports the result of opening through it.
    /// </summary>
    private protected override void OpenHome(LTEventInstance instance, Action<LTHomeModalOpenResult> onComplete) =>
        VVEEventHomeModal.Open(instance, panCamera: true, onComplete, fromMapButtonClick: true, autoSelectSuggested: false);

    /// <summary>
    /// The leaderboard window receives whenClosed as its done action.
    /// </summary>
    private protected override void OpenLeaderboard(LTEventInstance instance, Action whenClosed) =>
        VVELeaderboardModal.Open(instance, whenClosed);
}
