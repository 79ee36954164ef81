using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Counts down to the end of an event, and then to its rewards.</summary>
public sealed class LeaderboardUITimer : Component
{
    [Authored] internal Label m_TimerText;
    [Authored] internal SceneObject m_RewardCountdownRoot;

    /// <summary>Falls back to the selected event when null.</summary>
    internal LTEventInstance? m_EventInstance;

    /// <param name="timeRemaining">In seconds.</param>
    public void SetTimeRemaining(double timeRemaining, bool isRewardCountdown)
    {
        GameObjectUtils.LazySetActive(m_RewardCountdownRoot, isRewardCountdown);
        m_TimerText.Text = isRewardCountdown
            ? TimeFormatUtils.TextFormatTimeUntil((int)Math.Ceiling(Math.Max(0, timeRemaining)))
            : LTEventUtils.DescribeTimeLeft(Math.Max(0, timeRemaining), "LeaderboardModal:PrizesIn");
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
