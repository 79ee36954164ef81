using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Introduces a new run of an event that has a place in town, and leads to its leaderboard after the end.
/// </summary>
public abstract class AEventIntroOutroModal : AEventModal
{
    [Authored] internal Button m_CloseButton;

    private Mode m_Mode;

    public enum Mode
    {
        Intro = 0,
        Outro = 1,
    }

    /// <summary>Flags that store whether the player has seen the windows of a run.</summary>
    private protected abstract (ViewedItemType_IntId Intro, ViewedItemType_IntId Outro) ViewedWindows { get; }

    private protected abstract (ViewedItemType_IntId Intro, ViewedItemType_IntId Outro) ViewedCutscenes { get; }

    /// <summary>Name used in error logs.</summary>
    private protected abstract string LogName { get; }

    /// <summary>Pauses town popups between a cutscene and the home screen.</summary>
    private protected abstract MapQueuePauseSource PauseSource { get; }

    private protected override bool IsOutdated => m_Mode == Mode.Intro && base.IsOutdated;

    /// <summary>Cutscene played before the event's home screen, or after its leaderboard.</summary>
    private AssetInfo? Cutscene => LTEventUtils
        .DetermineCutsceneToShowForEventInstance(m_EventInstance, isIntro: m_Mode == Mode.Intro)?.GetCutscene("default");

    public void Populate(Mode mode, LTEventInstance instance)
    {
        m_Mode = mode;
        var isIntro = mode == Mode.Intro;
        GameObjectUtils.LazySetActive(m_CloseButton, isIntro);
        Fill(
            instance,
            GetBodyId(instance.ltEvent!, mode),
            isIntro ? "LevelIntro:Play" : "GenericMessage:Button:Ok",
            instance.ltEvent!.GetIntroOutroModalImage("default"),
            isIntro ? instance.GetTimeLeft(Now) : 0);
        Mark(isIntro ? ViewedWindows.Intro : ViewedWindows.Outro);
    }

    public override void OnCloseButtonPressed()
    {
        if (m_Mode == Mode.Outro)
        {
            OnActionButtonPressed();
            return;
        }
        if (Cutscene is null)
            Mark(ViewedCutscenes.Intro);
        base.OnCloseButtonPressed();
    }

    public override void OnActionButtonPressed()
    {
        if (m_EventInstance is not { } instance || m_Window.IsClosing)
            return;
        if (m_Mode == Mode.Outro)
        {
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
            BeginClosing(() => OpenLeaderboard(instance, PlayOutro));
            return;
        }
        // Who is on the way to the event should not be stopped by more news.
        MapContentQueue.CountNews();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_3");
        if (Cutscene is { } cutscene)
        {
            BeginClosing(() => PlayReintro(cutscene.Path, instance));
            return;
        }
        Mark(ViewedCutscenes.Intro);
        BeginClosing(() => LeadToPlace(instance));
    }

    private protected abstract string GetBodyId(LTEvent ltEvent, Mode mode);

    /// <summary>Moves to the event's place in town and opens its home screen.</summary>
    private protected abstract void LeadToPlace(LTEventInstance instance);

    private protected abstract void OpenHome(LTEventInstance instance, Action<LTHomeModalOpenResult> onComplete);

    /// <param name="whenClosed">Called when it has closed or could not be opened.</param>
    private protected abstract void OpenLeaderboard(LTEventInstance instance, Action whenClosed);

    /// <summary>Pauses town popups until the home screen is open.</summary>
    private void PlayReintro(AssetPath cutscene, LTEventInstance instance)
    {
        var (source, queue) = (PauseSource, MapContentQueue.Instance!);
        queue.Pause(source);
        EventCutscenes.Play(cutscene, CutsceneFaults.OfIntro(LogName), wasPlayed =>
        {
            if (!wasPlayed)
            {
                queue.Unpause(source);
                return;
            }
            Mark(ViewedCutscenes.Intro);
            OpenHome(instance, _ => queue.Unpause(source));
        });
    }

    private void PlayOutro()
    {
        if (Cutscene is { } cutscene)
            EventCutscenes.Play(cutscene.Path, CutsceneFaults.OfOutro(LogName), wasPlayed =>
            {
                if (wasPlayed)
                    Mark(ViewedCutscenes.Outro);
            });
    }

    private void Mark(ViewedItemType_IntId type) =>
        ViewedItemManager.Instance.MarkViewed(type, m_EventInstance!.instanceId, viewed: true);
}
