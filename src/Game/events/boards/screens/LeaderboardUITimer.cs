using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells how long an event goes on, and then how long its prizes take.</summary>
public sealed class LeaderboardUITimer : Component
{
    [Authored] internal Label? m_TimerText;
    [Authored] internal SceneObject? m_RewardCountdownRoot;

    /// <summary>Without any it goes by the selected event.</summary>
    internal LTEventInstance? m_EventInstance;

    /// <param name="timeRemaining">Seconds.</param>
    public void SetTimeRemaining(double timeRemaining, bool isRewardCountdown)
    {
        GameObjectUtils.LazySetActive(m_RewardCountdownRoot, isRewardCountdown);
        if (m_TimerText != null)
            m_TimerText.Text = TimeFormatUtils.TextFormatTimeToTwoUnits((int)Math.Ceiling(Math.Max(0, timeRemaining)));
    }

    protected override void Frame()
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        var instance = m_EventInstance ?? LTEventUtils.GetActiveOrLastEventInstance(now);
        if (instance is not null && LTEventUtils.HasUncollectedReward(instance, now))
            SetTimeRemaining(LTEventUtils.GetTimeUntilRewardCollectionAllowed(instance, now), isRewardCountdown: true);
        else
            SetTimeRemaining(instance is null ? 0 : (instance.endDate - now).TotalSeconds, isRewardCountdown: false);
    }
}
