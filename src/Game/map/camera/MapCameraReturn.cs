using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Lets the camera stay where it is while something goes on in town, and returns it afterwards. It does not return if the
/// player or a scene has moved it meanwhile, and a click ends its way back. Belongs on the camera.
/// </summary>
public sealed class MapCameraReturn : Component
{
    /// <summary>Seconds in which nothing has begun. A scene follows sooner.</summary>
    private const float QuietTime = 1;

    private (Vector3 Position, float Size) m_Here;
    private (Vector3 Position, float Size) m_Target;
    private float m_SecondsOfQuiet;
    private bool m_IsOnItsWay;
    private Vector2 m_Pointer;

    private static bool IsTownBusy
    {
        get
        {
            var scenes = SceneManager.Instance;
            return scenes.StoryInProgress || scenes.IsTransitioning || scenes.GetNumScenes() > 1
                || MapContentQueue.InstanceExists && MapContentQueue.Instance!.Queue.HasActiveContent();
        }
    }

    private (Vector3 Position, float Size) View => (Transform.Position, GetComponent<Camera>()!.HalfHeight);

    /// <summary>Where the camera is about to return.</summary>
    internal Vector3 Position => m_Target.Position;

    internal void Begin(Vector3 position, float size) =>
        (m_Here, m_Target, m_SecondsOfQuiet, m_IsOnItsWay) = (View, (position, size), 0, false);

    internal void Go()
    {
        m_IsOnItsWay = true;
        MapCameraManager.Instance.CameraPanZoomTo(m_Target.Position, m_Target.Size, onComplete: _ =>
        {
            if (Live.Exists(this))
                Destroy();
        });
    }

    protected override void Frame()
    {
        var isTouched = Runtime.Input.Touches.Length > 0;
        if (m_IsOnItsWay)
        {
            // The town ignores clicks while the camera moves.
            if (isTouched)
            {
                MapCameraManager.Instance.StopCurrentCameraPanZoom();
                GetComponent<MapInput>()!.TakeCurrentTouch();
            }
            return;
        }
        if (isTouched && View != m_Here || MapCameraManager.Instance.IsCameraMovementOperationInProgress())
        {
            Destroy();
            return;
        }
        m_Here = View;
        // Nothing moves away from a player who is about to click it, and a click is answered before the camera moves.
        var pointer = Runtime.Input.Pointer.Position;
        m_SecondsOfQuiet = IsTownBusy || isTouched || pointer != m_Pointer
            ? 0
            : m_SecondsOfQuiet + Runtime.Clock.FrameTime;
        m_Pointer = pointer;
        if (m_SecondsOfQuiet >= QuietTime)
            Go();
    }
}
