using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Comments on each life lost.</summary>
public sealed class CharacterWalkInSpeechBubble : ACharacterWalkInSpeechBubble, IMGLifeReceiver
{
    private const float SecondsInTheBeginning = 3;

    /// <summary>Id of the first text.</summary>
    [Authored] internal string locId = "";

    private int m_Lives;

    protected override string FirstText => locId;

    /// <summary>A play that goes on after its end brings new lives, which are no reason to worry.</summary>
    public void UpdateLifeCountText(int lifes)
    {
        if (lifes < m_Lives)
            React(null, sadAnimName);
        else
            HideLater();
        m_Lives = lifes;
    }

    public void InitLifeCountUI() => ShowBubble(SecondsInTheBeginning);
}
