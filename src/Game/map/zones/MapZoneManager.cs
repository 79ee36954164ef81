/*
 * Zones register themselves here, and each frame one of them is tested against the camera's
 * position. With 30 zones a change can thus take 30 frames to be noticed. Listeners hear only of
 * changes, through OnZoneEvent.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tracks which zones contain the centre of the view, checking one zone per frame.</summary>
public sealed class MapZoneManager : SingletonBehaviour<MapZoneManager>
{
    private readonly List<MapZone> m_MapZones = [];
    private Camera? m_MainCamera;
    private int m_NextUpdateIndex;

    public event Action<MapZoneEvent, MapZone>? OnZoneEvent;

    public void RegisterZone(MapZone mapZone) => m_MapZones.Add(mapZone);

    public void UnregisterZone(MapZone mapZone)
    {
        m_MapZones.Remove(mapZone);
        // Listeners get ExitZone for a zone that disappears while in view.
        SetInside(mapZone, false);
    }

    public List<MapZone> GetCurrentZones() => m_MapZones.FindAll(static zone => zone.cameraIsInside);

    protected override void Started() => m_MainCamera = Runtime.Drawing.MainCamera;

    protected override void Frame()
    {
        if (m_MapZones.Count == 0 || m_MainCamera == null)
            return;
        // Wraps around, also after zones were removed: with three zones, 3 becomes 0.
        var index = m_NextUpdateIndex < m_MapZones.Count ? m_NextUpdateIndex : 0;
        m_NextUpdateIndex = index + 1;
        var zone = m_MapZones[index];
        SetInside(zone, zone.Contains(m_MainCamera.Transform.Position.AsVector2()));
    }

    private void SetInside(MapZone zone, bool isInside)
    {
        if (zone.cameraIsInside == isInside)
            return;
        // Set before the event, so that GetCurrentZones already agrees with it inside a handler.
        zone.cameraIsInside = isInside;
        InvokeUtils.ProtectedInvoke(OnZoneEvent, isInside ? MapZoneEvent.EnterZone : MapZoneEvent.ExitZone, zone);
    }
}
