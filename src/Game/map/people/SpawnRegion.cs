using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Region in which characters live, identified by its object's name. It includes the hardpoints below it and those
/// inside its colliders.
/// </summary>
public sealed class SpawnRegion : Component
{
    public Vector2 Center
    {
        get
        {
            var area = GetComponent<Collider>();
            return (area == null ? Transform.Position : area.Bounds.Centre).AsVector2();
        }
    }

    protected override void Enabled()
    {
        var manager = MapCharacterManager.Instance;
        if (manager != null)
            manager.RegisterSpawnRegion(this);
    }

    protected override void Disabled()
    {
        if (MapCharacterManager.InstanceExists)
            MapCharacterManager.Instance!.UnregisterSpawnRegion(this);
    }
}
