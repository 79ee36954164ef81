using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>She worries about each life that is lost.</summary>
public sealed class CharacterWalkInSpeechBubble : ACharacterWalkInSpeechBubble, IMGLifeReceiver
{
    private const float SecondsInTheBeginning = 3;

    /// <summary>What she says first.</summary>
    [Authored] internal string locId = "";

    protected override string FirstText => locId;

    public void UpdateLifeCountText(int lifes) => React(null, sadAnimName);

    public void InitLifeCountUI() => ShowBubble(SecondsInTheBeginning);
}
