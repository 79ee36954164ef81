/*
 * Chooses the texts for the figure that the base class walks in: directions first, then a reaction
 * to a right guess, a wrong guess or a long pause. A wrong guess is recognised by a drop in lives
 * and a right one by a score above zero. Each reaction goes through React, which changes text and
 * animation only while the bubble is showing.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Comments on each guess, and reminds an idle player.</summary>
public sealed class CharacterWalkInSpeechBubble_V8
    : ACharacterWalkInSpeechBubble, IMGLifeReceiver, IMGScoreReceiver, IMiniGameParamsReceiver
{
    private const float SecondsInTheBeginning = 4;

    [Authored] internal string m_DirectionToPlayString = "";
    [Authored] internal string m_CorrectGuessString = "";
    [Authored] internal string m_WrongGuessString = "";
    [Authored] internal string m_RemainIdleString = "";

    /// <summary>−1 until known.</summary>
    private float m_Lives = -1;

    protected override string FirstText => m_DirectionToPlayString;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        // Stores the initial lives so that the first loss is noticed: 3 falling to 2 reacts. Had
        // m_Lives stayed at −1, the first update would only be stored.
        if (paramsHelper is not null)
            m_Lives = paramsHelper.GetFloatParameter(ParameterName.Nooflives);
    }

    public void UpdateLifeCountText(int lifes)
    {
        if (lifes < m_Lives)
            React(m_WrongGuessString, sadAnimName);
        m_Lives = lifes;
    }

    public void UpdateScoreText(ScoreUpdate score, int target)
    {
        // A score of 0 is no correct guess, so a reset or initial update brings no praise.
        if (score.score > 0)
            React(m_CorrectGuessString, idleAnimName);
    }

    public void UpdateTextAfterRemainingIdle() => React(m_RemainIdleString, idleAnimName);

    public void InitLifeCountUI() => ShowBubble(SecondsInTheBeginning);
}
