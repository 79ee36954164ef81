/*
 * Rebuilds the points of a line late in each frame, so that it follows whatever has moved: two
 * points when a rope end is set, otherwise noise that drifts with game time. No shape is kept
 * between frames.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sample line: a rope to a moving object, or random waves.</summary>
public sealed class GalleryLine : Component
{
    private const int WavePoints = 40;

    [Authored] internal LineRenderer m_Line;

    /// <summary>End of the rope; null for waves.</summary>
    [Authored] internal Transform? m_RopeEnd;

    /// <summary>World units.</summary>
    [Authored] internal Vector2 m_WaveSize = new(2, 1);

    protected override void LateFrame()
    {
        m_Line.Points.Clear();
        if (m_RopeEnd != null)
        {
            m_Line.Points.Add(Vector3.Zero);
            m_Line.Points.Add(Transform.FromWorld(m_RopeEnd.Position));
            return;
        }
        var time = (float)Runtime.Clock.GameTime;
        // The end is included, so 40 steps give 41 points and share runs from exactly 0 to 1.
        for (var i = 0; i <= WavePoints; i++)
        {
            var share = i / (float)WavePoints;
            var height = GradientNoise.At(share * 5 + time * 0.5f, time * 0.3f + Transform.Position.Y) - 0.5f;
            m_Line.Points.Add(new Vector3((share - 0.5f) * m_WaveSize.X, height * m_WaveSize.Y, 0));
        }
    }
}
