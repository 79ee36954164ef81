using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A part of the town: all colliders on its object together.</summary>
public sealed class MapZone : Component
{
    [Authored] internal string zoneName = "";

    /// <summary>That of the neighbourhood or of the event.</summary>
    [Authored] internal int id;

    [Authored] internal MapZoneType zoneType;

    private List<Collider> m_ZoneColliders = [];

    /// <summary>The middle of the view, when it was last looked at.</summary>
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
