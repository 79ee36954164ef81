using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the page of a tab.</summary>
public sealed class ToolPageView : Component
{
    public void Show(bool isShown) => SceneObject.IsActive = isShown;
}
