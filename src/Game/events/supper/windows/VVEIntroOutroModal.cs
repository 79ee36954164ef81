using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Greets the player in a new run of a venue event, and leads him to its leaderboard after the end.</summary>
public sealed class VVEIntroOutroModal : AVVEEventModal
{
    [Authored] internal Button? m_CloseButton;

    private Mode m_Mode;

    public enum Mode
    {
        Intro = 0,
        Outro = 1,
    }

    private protected override bool IsOutdated => m_Mode == Mode.Intro && base.IsOutdated;

    /// <summary>A scene that is to be played in town before the home of the event, or after its leaderboard.</summary>
    private AssetInfo? Cutscene => LTEventUtils
        .DetermineCutsceneToShowForEventInstance(m_EventInstance, isIntro: m_Mode == Mode.Intro)?.GetCutscene("default");

    /// <param name="onDone">As soon as the window is there, or cannot come.</param>
    public static void Show(Mode mode, LTEventInstance? vveEventInst, Action? onDone) => Show<VVEIntroOutroModal>(
        ScenePaths.kVVEIntroOutroModal, vveEventInst, (modal, instance) => modal.Populate(mode, instance), onDone);

    public void Populate(Mode mode, LTEventInstance instance)
    {
        m_Mode = mode;
        var isIntro = mode == Mode.Intro;
        GameObjectUtils.LazySetActive(m_CloseButton, isIntro);
        Fill(
            instance,
            isIntro ? "vve:intro_desc" : "vve:outro:desc",
            isIntro ? "LevelIntro:Play" : "GenericMessage:Button:Ok",
            instance.ltEvent!.GetIntroOutroModalImage("default"),
            isIntro ? instance.GetTimeLeft(Now) : 0);
        Mark(isIntro ? ViewedItemType_IntId.VVEEventInstance_Intro : ViewedItemType_IntId.VVEEventInstance_Outro);
    }

    public override void OnCloseButtonPressed()
    {
        if (m_Mode == Mode.Outro)
        {
            OnActionButtonPressed();
            return;
        }
        if (Cutscene is null)
            Mark(ViewedItemType_IntId.VVEEventInstance_ReintroCutscene);
        base.OnCloseButtonPressed();
    }

    public override void OnActionButtonPressed()
    {
        if (m_EventInstance is not { } instance)
            return;
        if (m_Mode == Mode.Outro)
        {
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
            BeginClosing(() => VVELeaderboardModal.Open(instance, PlayOutro));
            return;
        }
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_3");
        if (Cutscene is { } cutscene)
        {
            BeginClosing(() => PlayReintro(cutscene.Path, instance));
            return;
        }
        Mark(ViewedItemType_IntId.VVEEventInstance_ReintroCutscene);
        BeginClosing(() => MapCameraManager.Instance.CameraPanZoomToAndOpenVVEEventArea(
            instance.eventId, null, comingFromMap: true));
    }

    /// <summary>Nothing else comes up in town until the player is in the event's home.</summary>
    private void PlayReintro(AssetPath cutscene, LTEventInstance instance)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.VVEIntroOutroModalCloseAndShowCutscene;
        var queue = MapContentQueue.Instance!;
        queue.Pause(source);
        EventCutscenes.Play(cutscene, wasPlayed =>
        {
            if (wasPlayed)
            {
                Mark(ViewedItemType_IntId.VVEEventInstance_ReintroCutscene);
                VVEEventHomeModal.Open(
                    instance, panCamera: true, _ => queue.Unpause(source), fromMapButtonClick: true,
                    autoSelectSuggested: false);
            }
            else
            {
                queue.Unpause(source);
            }
        });
    }

    private void PlayOutro()
    {
        if (Cutscene is { } cutscene)
            EventCutscenes.Play(cutscene.Path, wasPlayed =>
            {
                if (wasPlayed)
                    Mark(ViewedItemType_IntId.VVEEventInstance_OutroCutscene);
            });
    }

    private void Mark(ViewedItemType_IntId type) =>
        ViewedItemManager.Instance.MarkViewed(type, m_EventInstance!.instanceId, viewed: true);
}
