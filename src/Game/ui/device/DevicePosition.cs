using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where something lies on one sort of device.</summary>
public sealed class DevicePosition
{
    [Authored] internal DeviceCategory m_Category;

    /// <summary>Lies where it is wanted.</summary>
    [Authored] internal SceneObject? m_AlternatePosition;

    internal Vector2 m_LocalPosition;

    public override string ToString() => $"DevicePosition({m_Category}, {m_LocalPosition})";
}
