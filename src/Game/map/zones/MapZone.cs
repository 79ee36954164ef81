using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Zone of the town, formed by all colliders on its object.</summary>
public sealed class MapZone : Component
{
    [Authored] internal string zoneName = "";

    /// <summary>Id of the district or event.</summary>
    [Authored] internal int id;

    [Authored] internal MapZoneType zoneType;

    private List<Collider> m_ZoneColliders = [];

    /// <summary>True when the centre of the view was inside at the last check.</summary>
    public bool cameraIsInside { get; internal set; }

    public int ZoneId => id;

    public MapZoneType ZoneType => zoneType;

    internal bool Contains(Vector2 point)
    {
        foreach (var collider in m_ZoneColliders)
        {
            if (collider.Contains(point))
                return true;
        }
        return false;
    }

    protected override void Enabled()
    {
        m_ZoneColliders = SceneObject.GetComponents<Collider>();
        var manager = MapZoneManager.Instance;
        if (manager != null)
            manager.RegisterZone(this);
    }

    protected override void Disabled()
    {
        if (MapZoneManager.InstanceExists)
            MapZoneManager.Instance!.UnregisterZone(this);
    }
}
