using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Moves a follower to this position whenever the object is enabled, so that the player sees it. It waits there while
/// the player chooses its design.
/// </summary>
public sealed class MapPathwayStart : Component
{
    [Authored] internal MapPathwayFollower follower;

    protected override void Enabled()
    {
        MoveHere();
        var places = MapGroupManager.Instance;
        if (places == null)
            return;
        places.OnMapGroupSelectUIPopUp += Hold;
        places.OnMapGroupSelectUIDismiss += Release;
    }

    protected override void Disabled()
    {
        if (!MapGroupManager.InstanceExists)
            return;
        MapGroupManager.Instance!.OnMapGroupSelectUIPopUp -= Hold;
        MapGroupManager.Instance!.OnMapGroupSelectUIDismiss -= Release;
    }

    private void MoveHere() => follower.MoveToClosest(Transform.Position.AsVector2());

    private void Hold(string place)
    {
        var selector = SceneObject.FindAbove<GroupSelector>();
        if (selector == null || selector.GroupName != place)
            return;
        MoveHere();
        follower.IsWaiting = true;
    }

    private void Release(string place) => follower.IsWaiting = false;
}
