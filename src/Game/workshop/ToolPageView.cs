using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets a tab show its page.</summary>
public sealed class ToolPageView : Component
{
    public void Show(bool isShown) => SceneObject.IsActive = isShown;
}
