/*
 * Plays an endless camera tour over the authored stops. Each frame blends the local position and
 * half height from the values held when the leg began to those of the current stop, and on arrival
 * GoToNext selects the next stop, wrapping to the first after the last. The index stays −1 until
 * GoToNext first finds a camera and at least one stop, and until then Frame does nothing.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves a camera along a list of stops in a loop.</summary>
public sealed class CameraDirector : Component
{
    /// <summary>Null for the camera on the same object.</summary>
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
        // A stop with time 0 gets progress 1 at once, so nothing is divided by zero. With time 2,
        // 0.5 s elapsed gives 0.25.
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

    /// <summary>Stop of the camera.</summary>
    public sealed class CameraParam
    {
        public Vector3 position;

        /// <summary>Half the visible height.</summary>
        public float zoom;

        /// <summary>Seconds since the previous stop.</summary>
        public float time;
    }
}
