/*
 * Shows one of three panels for the state of the event area above it, and answers taps according
 * to the same state. Refresh switches the panels; it runs when the component is enabled, when the
 * manager adds, removes or updates instances, and from Frame when the state has changed. A tap
 * selects the event's instance and then opens the leaderboard or a notice, or plays reactions if
 * the event is locked.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Billboard with the state of the area's event. A tap opens the leaderboard.</summary>
public sealed class MapNIPEventAreaBillboard : MapTap
{
    private const float PunchTime = 0.3f;
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal SceneObject activeStateChild;

    /// <summary>Shown also before the event is unlocked.</summary>
    [Authored] internal SceneObject? inactiveStateChild;

    [Authored] internal SceneObject? comingSoonStateChild;

    private MapNIPEventArea? m_Area;
    /// <summary>
    /// State that the panels show, written only by Refresh. Frame compares it with the current one.
    /// </summary>
    private AMapEventArea.State m_LastState = AMapEventArea.State.Inactive;

    public override MapInputFilterContext InputFilterContext =>
        MapInputFilterContext.Default | MapInputFilterContext.LTEvent;

    /// <summary>
    /// Without an area above, the billboard behaves as if an event were coming.
    /// </summary>
    public AMapEventArea.State CurrentState =>
        m_Area == null ? AMapEventArea.State.ComingSoon : m_Area.CurrentState;

    /// <summary>
    /// Returns whether the tap was handled. Punch, selection and first sound come before the state
    /// is examined, so they also happen when the result is false.
    /// </summary>
    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap)
            return false;
        MapTapUtils.Punch(SceneObject, PunchTime);
        var now = ServerTimeController.Instance.GetServerDateTime();
        // Null without an area, and the selection is then set to null too.
        var instance = m_Area == null ? null : LTEventUtils.GetActiveOrLastEventInstance(now, m_Area.eventId);
        LevelSelectionController.Instance.SelectLTEventInstance(instance);
        Play(Sounds + "tap_generic_positive");
        switch (CurrentState)
        {
            case AMapEventArea.State.Locked:
                Play(Sounds + "tap_generic_negative_2");
                TapReaction.StartReactions(SceneObject.GetComponents<TapReaction>(), hitPt);
                return true;
            case AMapEventArea.State.Active:
                return OpenRunning(instance);
            // Inactive and ComingSoon.
            default:
                return OpenOther(instance, now);
        }
    }

    protected override void Created() => m_Area = SceneObject.FindAbove<MapNIPEventArea>();

    protected override void Enabled()
    {
        // Pairs with Disabled, so a billboard that is switched off and on again is not subscribed
        // twice.
        var events = LTEventManager.Instance;
        events.OnEventInstancesAdded += OnInstancesChanged;
        events.OnEventInstancesRemoved += OnInstancesChanged;
        events.OnEventInstanceUpdated += OnInstanceUpdated;
        Refresh();
    }

    protected override void Disabled()
    {
        if (LTEventManager.InstanceOrNull is not { } events)
            return;
        events.OnEventInstancesAdded -= OnInstancesChanged;
        events.OnEventInstancesRemoved -= OnInstancesChanged;
        events.OnEventInstanceUpdated -= OnInstanceUpdated;
    }

    protected override void Frame()
    {
        // The state also depends on the server's clock and the player's level, which can change
        // without any of the manager's notifications.
        if (CurrentState != m_LastState)
            Refresh();
    }

    private static void Play(string sound) => AudioManager.Instance.PlaySound(sound);

    private bool OpenRunning(LTEventInstance? instance)
    {
        var input = MapSceneManager.Instance.mapInput;
        // While map input is off the tap is left unhandled, so that no screen opens on top of
        // whatever has disabled it.
        if (input == null || !input.IsEnabled)
            return false;
        // The leaderboard opens over the event's home screen. If that is already open it follows
        // directly; otherwise the home screen is queued first, and the leaderboard opens only if
        // the result is Opened. If queueing fails, the tap is unhandled and the sound is left out.
        if (NIPEventHomeModal.s_CurrentInstance != null)
            LeaderboardModal.Open(instance);
        else if (!LTEventUtils.SelectAndQueueNIPEventOpenOnMap(instance, result =>
        {
            if (result == LTHomeModalOpenResult.Opened)
                LeaderboardModal.Open(instance);
        }))
            return false;
        Play("event:/sfx/store/store_gacha_invoke");
        return true;
    }

    private bool OpenOther(LTEventInstance? instance, DateTime now)
    {
        // A billboard that has no panel for the state doesn't react to it either.
        if ((CurrentState == AMapEventArea.State.Inactive ? inactiveStateChild : comingSoonStateChild) == null)
            return false;
        // An instance that has started has a ranking to show, even if it is over. With none, or
        // one still to begin, the notice appears instead, with event id 0 if there is no area.
        if (instance?.HasStarted(now) == true)
            LeaderboardModal.Open(instance);
        else
            NIPEventComingSoonModal.Show(m_Area == null ? 0 : m_Area.eventId);
        Play(Sounds + "modal_generic_invoke");
        return true;
    }

    private void OnInstancesChanged(IReadOnlyList<LTEventInstance> instances) => Refresh();

    private void OnInstanceUpdated(LTEventInstance instance) => Refresh();

    private void Refresh()
    {
        // Stored before the panels are switched, so Frame sees no difference and doesn't refresh
        // again.
        m_LastState = CurrentState;
        GameObjectUtils.LazySetActive(activeStateChild, m_LastState == AMapEventArea.State.Active);
        GameObjectUtils.LazySetActive(
            inactiveStateChild, m_LastState is AMapEventArea.State.Locked or AMapEventArea.State.Inactive);
        GameObjectUtils.LazySetActive(comingSoonStateChild, m_LastState == AMapEventArea.State.ComingSoon);
    }
}
