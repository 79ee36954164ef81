using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Lets the camera stay where it is while something goes on in town, and returns it afterwards. It does not return if the
/// player or a scene has moved it meanwhile. A click on the town ends its way back. Belongs on the camera.
/// </summary>
public sealed class MapCameraReturn : Component
{
    /// <summary>
    /// Seconds in which nothing has begun. A scene follows sooner, but the player has not yet aimed at anything else.
    /// </summary>
    private const float QuietTime = 0.4f;

    /// <summary>Seconds on the way, for the same reason.</summary>
    private const float TravelTime = 0.8f;

    /// <summary>Seconds from seeing something to clicking it.</summary>
    private const double ReactionTime = 0.2;

    /// <summary>What the player has seen on the way within that time.</summary>
    private readonly Queue<(double Time, Vector3 Position, float Size)> m_Seen = [];

    private (Vector3 Position, float Size) m_Here;
    private (Vector3 Position, float Size) m_Target;
    private float m_SecondsOfQuiet;
    private bool m_IsOnItsWay;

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
        var time = View == m_Target ? 0 : TravelTime;
        MapCameraManager.Instance.CameraPanZoomTo(m_Target.Position, m_Target.Size, time, onComplete: _ =>
        {
            if (Live.Exists(this))
                Destroy();
        });
    }

    protected override void Frame()
    {
        if (m_IsOnItsWay)
        {
            StopForClick();
            return;
        }
        var isTouched = Runtime.Input.Touches.Length > 0;
        if (isTouched && View != m_Here || MapCameraManager.Instance.IsCameraMovementOperationInProgress())
        {
            Destroy();
            return;
        }
        m_Here = View;
        m_SecondsOfQuiet = IsTownBusy || isTouched ? 0 : m_SecondsOfQuiet + Runtime.Clock.FrameTime;
        if (m_SecondsOfQuiet >= QuietTime)
            Go();
    }

    /// <summary>
    /// The town ignores clicks while the camera moves. It returns to where the player has aimed, so that the click hits what
    /// was seen there.
    /// </summary>
    private void StopForClick()
    {
        var now = Runtime.Clock.RealTime;
        m_Seen.Enqueue((now, Transform.Position, GetComponent<Camera>()!.HalfHeight));
        while (now - m_Seen.Peek().Time > ReactionTime)
            m_Seen.Dequeue();
        if (Runtime.Input.Touches is not [var touch, ..] || Runtime.Pointers.IsOverCanvas(touch.Finger))
            return;
        MapCameraManager.Instance.StopCurrentCameraPanZoom();
        (_, Transform.Position, GetComponent<Camera>()!.HalfHeight) = m_Seen.Peek();
        GetComponent<MapInput>()!.TakeCurrentTouch();
    }
}
