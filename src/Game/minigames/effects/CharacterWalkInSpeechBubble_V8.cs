using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>She has something to say about each guess, and about a player who makes none.</summary>
public sealed class CharacterWalkInSpeechBubble_V8
    : ACharacterWalkInSpeechBubble, IMGLifeReceiver, IMGScoreReceiver, IMiniGameParamsReceiver
{
    private const float SecondsInTheBeginning = 4;

    [Authored] internal string m_DirectionToPlayString = "";
    [Authored] internal string m_CorrectGuessString = "";
    [Authored] internal string m_WrongGuessString = "";
    [Authored] internal string m_RemainIdleString = "";

    /// <summary>Those of the beginning; −1 until they are known.</summary>
    private float m_InitializeLive = -1;

    protected override string FirstText => m_DirectionToPlayString;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
            m_InitializeLive = paramsHelper.GetFloatParameter(ParameterName.Nooflives);
    }

    public void UpdateLifeCountText(int lifes)
    {
        if (lifes < m_InitializeLive)
            React(m_WrongGuessString, sadAnimName);
    }

    public void UpdateScoreText(ScoreUpdate score, int target)
    {
        if (score.score > 0)
            React(m_CorrectGuessString, idleAnimName);
    }

    public void UpdateTextAfterRemainingIdle() => React(m_RemainIdleString, idleAnimName);

    public void InitLifeCountUI() => ShowBubble(SecondsInTheBeginning);
}
