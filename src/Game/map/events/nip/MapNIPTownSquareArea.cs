using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What lies below it is there while any event runs.</summary>
public sealed class MapNIPTownSquareArea : Component
{
    protected override void Enabled()
    {
        var isShown = LTEventUtils.GetActiveEvents().Count > 0;
        foreach (var child in SceneObject.Children)
            child.IsActive = isShown;
        MapCharacterManager.Refresh();
    }
}
