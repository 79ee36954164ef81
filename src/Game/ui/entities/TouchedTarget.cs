using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>State of one finger.</summary>
public sealed class TouchedTarget
{
    /// <summary>Ordered by time of contact.</summary>
    public List<TouchedEntity>? touchedEntities;

    public TouchPhase touchPhase;

    /// <summary>Whether the finger is down.</summary>
    public bool touchedDuringThisFrame;

    public int fingerId;
    public SceneObject? gameObject;

    /// <summary>True after the first frame of a touch, when it no longer causes taps.</summary>
    public bool isTapHold;

    public float touchDuration;

    /// <summary>World coordinates.</summary>
    public Vector2 fingerPosition;

    public bool raycastCollided;

    public override string ToString() =>
        touchedDuringThisFrame
            ? $"- Finger Position: {fingerPosition}\nTouch Phase: {touchPhase}\n\n"
                + string.Join("\n\n", touchedEntities ?? [])
        : !raycastCollided ? "This finger is not raycasting any object."
        : gameObject == null ? "This finger is not touching any object."
        : $"This finger is not touching {gameObject.Name}";
}
