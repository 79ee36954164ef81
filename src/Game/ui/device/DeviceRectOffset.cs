using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where the edges of rectangles lie on one sort of device.</summary>
public sealed class DeviceRectOffset
{
    [Authored] internal DeviceCategory m_Category;

    /// <summary>Has the edges that are wanted.</summary>
    [Authored] internal CanvasTransform? m_AlternateOffset;

    internal Vector2 m_OffsetMin;
    internal Vector2 m_OffsetMax;

    public override string ToString() => $"DeviceRectOffset({m_Category}, [{m_OffsetMin}, {m_OffsetMax}])";
}
