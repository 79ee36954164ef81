/*
 * Switches two lists of objects in opposite directions, depending on whether a design is being
 * chosen for the place. MapGroupManager's events bring changes while the component is enabled, and
 * Enabled works out the present state from the open selection UI. Both ways end in Show, which
 * ignores other places unless always is set.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows and hides objects in town while the player is choosing a design.</summary>
public sealed class MapGroupPreview : Component
{
    [Authored] internal string mapGroupName = "";

    /// <summary>Applies to all places.</summary>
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
        // The selection may have ended while this component was disabled.
        var open = MapGroupSelectUI.Instance;
        // Passing its own name gets past the filter in Show, so the lists are set in either case
        // and a preview that ended unnoticed is undone.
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
        // Applied last, so an object in both lists is hidden during the preview.
        extraObjsDisabledOnPreview.ForEach(thing => thing.IsActive = !isPreview);
    }
}
