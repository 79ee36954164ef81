/*
 * Moves the listed objects to the local position authored for the current device category. The
 * first Apply copies positions from the map's reference objects into its entries, and each Apply
 * then picks an entry by the category from DeviceUtils. Without a map or a matching entry, nothing
 * moves.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves objects on devices that need it.</summary>
public sealed class DeviceLocalPositioner : AApplyAllBehaviour<DeviceLocalPositioner>
{
    [Authored] internal DevicePositionMap? m_OffsetMap;
    [Authored] internal SceneObject?[] m_TransformsToPosition = [];

    private bool m_Initialized;

    public override void Apply()
    {
        if (m_OffsetMap == null)
            return;
        InitializeOnce(m_OffsetMap);
        var category = DeviceUtils.GetCategory();
        // The first entry of the category wins; null entries are passed over.
        if (Array.Find(m_OffsetMap.m_Devices, d => d?.m_Category == category) is not { } device)
            return;
        foreach (var target in m_TransformsToPosition)
        {
            // Only X and Y come from the entry, and Z becomes 0.
            if (target != null)
                target.Transform.LocalPosition = new Vector3(device.m_LocalPosition, 0);
        }
    }

    private void InitializeOnce(DevicePositionMap map)
    {
        if (m_Initialized)
            return;
        m_Initialized = true;
        foreach (var device in map.m_Devices)
        {
            if (device is null || device.m_AlternatePosition == null)
            {
                DebugUtils.LogError($"Expected alternate position was defined. device={device}");
                continue;
            }
            var place = device.m_AlternatePosition.Transform.LocalPosition;
            device.m_LocalPosition = new Vector2(place.X, place.Y);
        }
    }
}
