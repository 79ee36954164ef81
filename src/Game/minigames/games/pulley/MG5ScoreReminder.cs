using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Encourages a player who has been behind for a while.</summary>
public sealed class MG5ScoreReminder : Component, IMGScoreReceiver
{
    private const float SecondsToRead = 3;

    [Authored] internal AnimatedModal m_SpeechBubble = null!;
    [Authored] internal Label m_LocalizedText = null!;
    [Authored] internal float m_BubbleTriggerTime = 4;
    [Authored] internal string m_LocId = "";

    private float m_LessScoreTime;
    private bool m_IsSpeaking;
    private ScoreUpdate m_PlayerScore, m_EnemyScore;

    private bool m_PlayerHasLessScore => m_PlayerScore.score < m_EnemyScore.score;

    public void UpdateScoreText(ScoreUpdate score, int target)
    {
        if (score.owner == ScoreOwner.Enemy)
            m_EnemyScore = score;
        else if (score.owner == ScoreOwner.Player)
            m_PlayerScore = score;
        if (m_PlayerHasLessScore)
            return;
        m_LessScoreTime = 0;
        FallSilent();
    }

    protected override void Frame()
    {
        if (!m_PlayerHasLessScore || !MiniGameplayManager.IsPlaying)
            return;
        m_LessScoreTime += Runtime.Clock.FrameTime;
        if (m_LessScoreTime <= m_BubbleTriggerTime)
            return;
        m_LessScoreTime = 0;
        m_LocalizedText.Localize(m_LocId);
        SceneNodeView.SetActive(m_SpeechBubble, true);
        m_SpeechBubble.Show();
        m_IsSpeaking = true;
        DelayedCallbackExecutor.Instance.Add(FallSilent, SecondsToRead);
    }

    private void FallSilent()
    {
        if (this == null || !m_IsSpeaking)
            return;
        m_IsSpeaking = false;
        m_SpeechBubble.Hide();
    }
}
