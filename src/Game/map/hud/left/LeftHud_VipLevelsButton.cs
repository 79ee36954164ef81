/*
 * Shows the time left for the VIP levels and opens their intro on a tap. Both the current event
 * and the player's session count: either can keep the button up, but a completed session takes it
 * away. The label is checked on each frame and written only when the whole second changes. Open
 * checks ShouldShow again, since things may have changed since the button appeared.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the VIP levels, as long as there is something left to win.</summary>
public sealed class LeftHud_VipLevelsButton : MapHudItemView
{
    [Authored] internal AssetRequirementSet[] m_AssetRequirements = [];
    [Authored] internal Label m_TimeLeftLabel;

    private int m_LastEventSecondsLeft = -1;

    private static VIPManager Manager => VIPManager.Instance;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public static bool ShouldShow(DateTime now)
    {
        if (!VIPManager.IsFeatureAvailable())
            return false;
        if (Manager.CurrentEvent is { } vipEvent)
        {
            if (!LevelSelectionController.IsFiniteLevelUnlocked(vipEvent.minVCL))
                return false;
            // A running event needs no session: null is not true, so the button is shown until a
            // session is completed.
            if (vipEvent.IsActive(now))
                return Manager.CurrentSession?.HasPlayerCompleted() != true;
        }
        // Reached without an event or with one that is not running. A session that is still active
        // can keep the button up by itself.
        return Manager.CurrentSession is { } session && session.IsActive(now) && !session.HasPlayerCompleted();
    }

    public void OnTapped()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
        Open();
    }

    protected override void Enabled() => ShowTimeLeft();

    protected override void Frame() => ShowTimeLeft();

    private void Open()
    {
        if (IsFree(Open, m_AssetRequirements) && ShouldShow(Now))
            VIPLevelIntro.Open(null);
    }

    private void ShowTimeLeft()
    {
        var ofEvent = Manager.CurrentEvent?.GetTimeLeft(Now) ?? 0;
        var ofSession = Manager.CurrentSession is { } session && !session.HasPlayerCompleted() ? session.GetTimeLeft(Now) : 0;
        // The longer time counts: 30 seconds of the event and 90.8 of the session give 90. A
        // completed session adds 0.
        var seconds = (int)Math.Max(ofEvent, ofSession);
        if (seconds == m_LastEventSecondsLeft)
            return;
        m_LastEventSecondsLeft = seconds;
        ShowTimeLeft(m_TimeLeftLabel, seconds);
        GameObjectUtils.LazySetActive(m_TimeLeftLabel, seconds > 0);
    }
}
