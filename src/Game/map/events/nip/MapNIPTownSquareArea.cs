using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows its children while any event is running.</summary>
public sealed class MapNIPTownSquareArea : Component
{
    protected override void Enabled()
    {
        // The town may be loaded before the server has sent the events.
        LTEventManager.Instance.OnEventInstancesRefreshed += Refresh;
        LTEventManager.Instance.OnEventStatusChanged += Refresh;
        Refresh();
    }

    protected override void Disabled()
    {
        if (LTEventManager.InstanceOrNull is not { } events)
            return;
        events.OnEventInstancesRefreshed -= Refresh;
        events.OnEventStatusChanged -= Refresh;
    }

    private void Refresh()
    {
        var isShown = LTEventUtils.GetActiveEvents().Count > 0;
        foreach (var child in SceneObject.Children)
            child.IsActive = isShown;
        MapCharacterManager.Refresh();
    }
}
