using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class TutorialArrow : Component
{
    public static void CreateArrow(Dictionary<string, string> stepParams, Action? onCreated) => onCreated?.Invoke();
}
