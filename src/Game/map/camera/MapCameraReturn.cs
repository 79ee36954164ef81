using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Lets the camera stay where something went on in town, and only zooms out afterwards: the player may want to click what
/// is there. The town opens with the usual view the next time, unless the player or a scene has moved the camera meanwhile.
/// It can also return at once. A click on the town ends its way. Belongs on the camera.
/// </summary>
public sealed class MapCameraReturn : Component
{
    /// <summary>
    /// Seconds in which nothing has begun. A scene follows sooner, but the player has not yet aimed at anything.
    /// </summary>
    private const float QuietTime = 0.4f;

    /// <summary>Seconds on the way, for the same reason.</summary>
    private const float TravelTime = 0.8f;

    /// <summary>Seconds from seeing something to clicking it.</summary>
    private const double ReactionTime = 0.2;

    private const float SameSize = 0.01f;

    /// <summary>What the player has seen on the way within that time.</summary>
    private readonly Queue<(double Time, Vector3 Position, float Size)> m_Seen = [];

    private (Vector3 Position, float Size) m_Here;
    private (Vector3 Position, float Size) m_Usual;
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

    /// <summary>Where the town opens the next time.</summary>
    internal Vector3 Position => m_Usual.Position;

    internal void Begin(Vector3 position, float size) =>
        (m_Here, m_Usual, m_SecondsOfQuiet, m_IsOnItsWay) = (View, (position, size), 0, false);

    internal void Go() => Go(m_Usual.Position, () =>
    {
        if (Live.Exists(this))
            Destroy();
    });

    private void Go(Vector3 position, Action onArrived)
    {
        m_IsOnItsWay = true;
        var time = View == (position, m_Usual.Size) ? 0 : TravelTime;
        MapCameraManager.Instance.CameraPanZoomTo(position, m_Usual.Size, time, onComplete: _ => onArrived());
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
        if (m_SecondsOfQuiet >= QuietTime && Math.Abs(View.Size - m_Usual.Size) > SameSize)
            Go(Transform.Position, () => (m_Here, m_SecondsOfQuiet, m_IsOnItsWay) = (View, 0, false));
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
        m_Here = View;
        GetComponent<MapInput>()!.TakeCurrentTouch();
    }
}
