using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Edges of rectangles on one category of devices.</summary>
public sealed class DeviceRectOffset
{
    [Authored] internal DeviceCategory m_Category;

    /// <summary>Rectangle with the desired edges.</summary>
    [Authored] internal CanvasTransform? m_AlternateOffset;

    internal Vector2 m_OffsetMin;
    internal Vector2 m_OffsetMax;

    public override string ToString() => $"DeviceRectOffset({m_Category}, [{m_OffsetMin}, {m_OffsetMax}])";
}
