/*
 * Replaces the corner offsets of the listed rectangles with those authored for the current device
 * category. The first Apply copies the offsets from the map's reference rectangles, and LowerLeft
 * and UpperRight then merge them with the present ones according to the ignore flags. Without a
 * map or a matching entry, the rectangles stay as they are.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Adjusts the edges of rectangles on devices that need it.</summary>
public sealed class DeviceRectOffsetter : AApplyAllBehaviour<DeviceRectOffsetter>
{
    [Authored] internal DeviceRectOffsetMap? m_OffsetMap;
    [Authored] internal CanvasTransform?[] m_TransformsToOffset = [];

    /// <summary>Only one edge per corner can be ignored: bottom takes precedence over left, top over right.</summary>
    [Authored] internal bool m_IgnoreTop;
    [Authored] internal bool m_IgnoreLeft;
    [Authored] internal bool m_IgnoreBottom;
    [Authored] internal bool m_IgnoreRight;

    private bool m_Initialized;

    public override void Apply()
    {
        if (m_OffsetMap == null)
            return;
        Initialize(m_OffsetMap);
        var category = DeviceUtils.GetCategory();
        if (Array.Find(m_OffsetMap.m_Devices, d => d?.m_Category == category) is not { } device)
            return;
        foreach (var target in m_TransformsToOffset)
        {
            if (target == null)
                continue;
            target.OffsetMin = LowerLeft(target.OffsetMin, device.m_OffsetMin);
            target.OffsetMax = UpperRight(target.OffsetMax, device.m_OffsetMax);
        }
    }

    private void Initialize(DeviceRectOffsetMap map)
    {
        if (m_Initialized)
            return;
        // Set before the loop, so an incomplete entry is logged once per instance and not on each
        // Apply.
        m_Initialized = true;
        foreach (var device in map.m_Devices)
        {
            if (device is null || device.m_AlternateOffset == null)
                DebugUtils.LogError($"Expected alternate offset was defined. device={device}");
            else
                (device.m_OffsetMin, device.m_OffsetMax) =
                    (device.m_AlternateOffset.OffsetMin, device.m_AlternateOffset.OffsetMax);
        }
    }

    /// <summary>
    /// For kept (10, 20) and wanted (44, 34), m_IgnoreBottom gives (44, 20), m_IgnoreLeft alone
    /// gives (10, 34).
    /// </summary>
    private Vector2 LowerLeft(Vector2 kept, Vector2 wanted) =>
        m_IgnoreBottom ? wanted with { Y = kept.Y } : m_IgnoreLeft ? wanted with { X = kept.X } : wanted;

    /// <summary>
    /// If neither top nor right is ignored, m_IgnoreLeft keeps both coordinates of this corner.
    /// </summary>
    private Vector2 UpperRight(Vector2 kept, Vector2 wanted) =>
        m_IgnoreTop ? wanted with { Y = kept.Y }
        : m_IgnoreRight ? wanted with { X = kept.X }
        : m_IgnoreLeft ? kept
        : wanted;
}
