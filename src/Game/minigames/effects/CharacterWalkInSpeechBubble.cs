using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Comments on each life lost.</summary>
public sealed class CharacterWalkInSpeechBubble : ACharacterWalkInSpeechBubble, IMGLifeReceiver
{
    private const float SecondsInTheBeginning = 3;

    /// <summary>Id of the first text.</summary>
    [Authored] internal string locId = "";

    protected override string FirstText => locId;

    public void UpdateLifeCountText(int lifes) => React(null, sadAnimName);

    public void InitLifeCountUI() => ShowBubble(SecondsInTheBeginning);
}
