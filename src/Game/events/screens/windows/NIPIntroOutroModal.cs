/*
 * Supplies the parts of the intro and outro window that are particular to this kind of event, on
 * top of AEventIntroOutroModal. Show opens the scene and passes mode and run to Populate. The
 * overrides give the base class its viewed-item types, body text and ways to the town, the home
 * screen and the leaderboard.
 */
namespace Marrowick.Game;

/// <summary>Intro and outro of an event whose levels are chosen in town.</summary>
public sealed class NIPIntroOutroModal : AEventIntroOutroModal
{
    /// <summary>
    /// Windows and cutscenes have separate types, so a viewed window is not recorded under the type
    /// of its cutscene.
    /// </summary>
    private protected override (ViewedItemType_IntId Intro, ViewedItemType_IntId Outro) ViewedWindows =>
        (ViewedItemType_IntId.NIPEventInstance_Intro, ViewedItemType_IntId.NIPEventInstance_Outro);

    private protected override (ViewedItemType_IntId Intro, ViewedItemType_IntId Outro) ViewedCutscenes =>
        (ViewedItemType_IntId.NIPEventInstance_ReintroCutscene, ViewedItemType_IntId.NIPEventInstance_OutroCutscene);

    private protected override string LogName => "NIPIntroOutrModal";

    private protected override MapQueuePauseSource PauseSource =>
        MapQueuePauseSource.NIPIntroOutroModalCloseAndShowCutscene;

    /// <param name="onDone">Called when the window is open or has failed to open.</param>
    public static void Show(Mode mode, LTEventInstance? nipEventInst, Action? onDone) => Show<NIPIntroOutroModal>(
        ScenePaths.kNIPIntroOutroModal, nipEventInst, (modal, instance) => modal.Populate(mode, instance), onDone);

    /// <summary>
    /// The intro uses the event's own description, while the other case uses one text shared by all
    /// events.
    /// </summary>
    private protected override string GetBodyId(LTEvent ltEvent, Mode mode) =>
        mode == Mode.Intro ? ltEvent.locIdDescription : "NIPIntroOutroModal:EventEndedMsg";

    private protected override void LeadToPlace(LTEventInstance instance) =>
        MapCameraManager.Instance.CameraPanZoomToAndOpenNIPEventArea(instance.eventId, null);

    private protected override void OpenHome(LTEventInstance instance, Action<LTHomeModalOpenResult> onComplete) =>
        NIPEventHomeModal.Open(instance, panCamera: true, onComplete);

    private protected override void OpenLeaderboard(LTEventInstance instance, Action whenClosed) =>
        LeaderboardModal.Open(instance, whenClosed);
}
