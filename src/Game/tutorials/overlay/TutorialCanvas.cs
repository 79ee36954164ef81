using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What a tutorial draws over the game.</summary>
public sealed class TutorialCanvas : Component
{
    public const string kTutorialCanvasPrefabName = "TutorialCanvas";

    [Authored] internal TutorialSpeechBubble? SpeechBubble;

    public void SetSkipButtonVisible(bool isVisible) { }

    public void SetDebugSkipButtonVisible(bool isVisible) { }

    public void SetAbortSkipButtonVisible(bool isVisible) { }

    public void EnableAnyTap(bool enabled) { }

    public void UpdatePimsySpeechBubbleScale() { }
}
