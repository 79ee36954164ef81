using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class TutorialHighlight : Component
{
    public static void CreateHighlight(Dictionary<string, string> stepParams, Action? onCreated) => onCreated?.Invoke();
}
