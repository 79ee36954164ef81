using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Position of an object on one category of devices.</summary>
public sealed class DevicePosition
{
    [Authored] internal DeviceCategory m_Category;

    /// <summary>Object at the desired position.</summary>
    [Authored] internal SceneObject? m_AlternatePosition;

    internal Vector2 m_LocalPosition;

    public override string ToString() => $"DevicePosition({m_Category}, {m_LocalPosition})";
}
