using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class TutorialSpeechBubble : Component
{
    public static bool TryCreateSpeechBubble(Dictionary<string, string> stepParams, Action? onComplete) => false;

    public void Show(
        string text, string headAnimation, bool hasNextButton, Vector2 anchor, Vector2 screenPosition,
        Action? onComplete) { }

    public void Show(
        string text, string headAnimation, bool hasNextButton, Vector2 anchor, SceneObject? target,
        Action? onComplete) { }

    public bool IsVisible => false;

    public void Hide() { }
}
