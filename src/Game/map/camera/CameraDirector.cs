using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Takes a camera around from stop to stop, again and again.</summary>
public sealed class CameraDirector : Component
{
    /// <summary>None: that on its own object.</summary>
    [Authored] internal Camera? camera;

    [Authored] internal List<CameraParam> cameraParams = [];

    private int m_Index = -1;
    private float m_Elapsed;
    private (Vector3 Position, float Size) m_Start;

    protected override void Enabled()
    {
        if (camera == null)
            camera = GetComponent<Camera>();
    }

    protected override void Started() => GoToNext();

    protected override void Frame()
    {
        if (camera == null || m_Index < 0)
            return;
        var stop = cameraParams[m_Index];
        m_Elapsed += Runtime.Clock.FrameTime;
        var progress = m_Elapsed < stop.time ? m_Elapsed / stop.time : 1;
        var eased = ValueTween.Get(
            progress, stop.time < 1 ? ValueTween.Type.Quad_EaseInOut : ValueTween.Type.Cubic_EaseInOut);
        camera.Transform.LocalPosition = Vector3.Lerp(m_Start.Position, stop.position, eased);
        camera.HalfHeight = float.Lerp(m_Start.Size, stop.zoom, eased);
        if (progress >= 1)
            GoToNext();
    }

    private void GoToNext()
    {
        if (camera == null || cameraParams.Count == 0)
            return;
        m_Index = (m_Index + 1) % cameraParams.Count;
        (m_Elapsed, m_Start) = (0, (camera.Transform.LocalPosition, camera.HalfHeight));
    }

    /// <summary>A stop.</summary>
    public sealed class CameraParam
    {
        public Vector3 position;

        /// <summary>Half of the height that is seen.</summary>
        public float zoom;

        /// <summary>Seconds from the stop before.</summary>
        public float time;
    }
}
