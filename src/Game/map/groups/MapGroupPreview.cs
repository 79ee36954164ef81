using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows and hides things in town while the player chooses a look for a place.</summary>
public sealed class MapGroupPreview : Component
{
    [Authored] internal string mapGroupName = "";

    /// <summary>For all places.</summary>
    [Authored] internal bool always;

    [Authored] internal List<SceneObject> extraObjsEnabledOnPreview = [];
    [Authored] internal List<SceneObject> extraObjsDisabledOnPreview = [];

    public void MapGroupSelectUIPopUp(string targetGroupName) => Show(targetGroupName, isPreview: true);

    public void MapGroupSelectUIDismiss(string targetGroupName) => Show(targetGroupName, isPreview: false);

    protected override void Enabled()
    {
        var manager = MapGroupManager.Instance;
        if (manager != null)
        {
            manager.OnMapGroupSelectUIPopUp += MapGroupSelectUIPopUp;
            manager.OnMapGroupSelectUIDismiss += MapGroupSelectUIDismiss;
        }
        // The choice may have ended while this was switched off.
        var open = MapGroupSelectUI.Instance;
        Show(mapGroupName, isPreview: open != null && (always || open.GetCurrentMapGroupName() == mapGroupName));
    }

    protected override void Disabled()
    {
        if (!MapGroupManager.InstanceExists)
            return;
        MapGroupManager.Instance!.OnMapGroupSelectUIPopUp -= MapGroupSelectUIPopUp;
        MapGroupManager.Instance!.OnMapGroupSelectUIDismiss -= MapGroupSelectUIDismiss;
    }

    private void Show(string targetGroupName, bool isPreview)
    {
        if (!always && targetGroupName != mapGroupName)
            return;
        extraObjsEnabledOnPreview.ForEach(thing => thing.IsActive = isPreview);
        extraObjsDisabledOnPreview.ForEach(thing => thing.IsActive = !isPreview);
    }
}
