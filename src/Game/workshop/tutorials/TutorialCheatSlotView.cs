using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tutorial that the player has not completed.</summary>
public sealed class TutorialCheatSlotView : Component
{
    [Authored] internal Label tutorialNameText = null!;

    public Action<string>? OnTutorialSkipped { get; set; }

    public void OnSkipButtonClicked() => OnTutorialSkipped?.Invoke(tutorialNameText.Text);
}
