/*
 * Counts down to the end of a friend's invitation and opens the invitee screen on a tap.
 * UpdateTimeRemaining derives the seconds from the invitee data and the server clock; it runs on
 * enabling, on each frame and on a state event, and sets the label only when the whole second
 * changes. Open asks ShouldShow again, so a tap does nothing once the player is no longer an
 * active invitee.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the reward for accepting a friend's invitation and the remaining time.</summary>
public sealed class RightHud_InviteeButton : MapHudItemView
{
    [Authored] internal AssetRequirementSet[] m_AssetRequirements = [];
    [Authored] internal Label m_TimeRemainingTMP;

    private int m_LastSecondsRemaining = -1;

    public static bool ShouldShow() => InviteeManager.Instance.GetIsAnActiveInvitee();

    public void OnTapped()
    {
        AudioManager.Instance.PlaySound(TapSound);
        Open();
    }

    protected override void Started() => GameEventManager.AddObserver<InviteeStateChanged>(OnStateChanged);

    protected override void Enabled() => UpdateTimeRemaining();

    protected override void Frame() => UpdateTimeRemaining();

    protected override void Destroyed() => GameEventManager.RemoveObserver<InviteeStateChanged>(OnStateChanged);

    private void Open()
    {
        if (!IsFree(Open, m_AssetRequirements) || !ShouldShow())
            return;
        InfiniteQuickPlayLevelSelector.LogErrorIfInfiniteModeIsOn();
        SceneManager.Instance.PushScene(ScenePaths.kFriendInviteeScreen);
    }

    private void OnStateChanged(GameEvent gameEvent) => UpdateTimeRemaining();

    private void UpdateTimeRemaining()
    {
        // Rounded up, so 0.2 seconds left still count as 1 and the text for the end waits until no
        // time remains. Missing data counts as 0 and leads to that text too.
        var seconds = InviteeManager.Instance.InviteeData is { } data
            ? (int)Math.Ceiling((data.ExpiresAt - ServerTimeController.Instance.GetServerDateTime()).TotalSeconds)
            : 0;
        if (seconds == m_LastSecondsRemaining)
            return;
        m_LastSecondsRemaining = seconds;
        m_TimeRemainingTMP.Text = seconds < 1
            ? StringManager.Instance.GetString("MapHUD:EventButton:Ended")
            : TimeFormatUtils.TextFormatTimeLeft(seconds, isShort: true);
    }
}
