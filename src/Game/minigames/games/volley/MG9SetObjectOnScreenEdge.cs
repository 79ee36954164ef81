using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps objects at the edges of the screen at any aspect ratio.</summary>
public sealed class MG9SetObjectOnScreenEdge : Component
{
    [Authored] internal ScreenEdgeObjects[] m_ScreenEdgeObjects = [];

    /// <summary>Null for the main camera.</summary>
    [Authored] internal Camera? m_Camera;

    protected override void Started()
    {
        if (m_Camera == null)
            m_Camera = Runtime.Drawing.MainCamera;
    }

    /// <summary>Runs each frame because the window may be resized.</summary>
    protected override void Frame()
    {
        var (width, height) = ((float)Runtime.Display.Size.Width, (float)Runtime.Display.Size.Height);
        foreach (var group in m_ScreenEdgeObjects)
        {
            var point = m_Camera!.ScreenToWorld(group.screenEdge switch
            {
                ScreenEdge.Top => new Vector3(width / 2, height, 0),
                ScreenEdge.Bottom => new Vector3(width / 2, 0, 0),
                ScreenEdge.Left => new Vector3(0, height / 2, 0),
                _ => new Vector3(width, height / 2, 0),
            });
            foreach (var thing in group.objects)
                thing.go.Transform.Position = point with { Z = 0 } + thing.offset;
        }
    }
}
