using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What one finger touches.</summary>
public sealed class TouchedTarget
{
    /// <summary>In the order in which the finger reached them.</summary>
    public List<TouchedEntity>? touchedEntities;

    public TouchPhase touchPhase;

    /// <summary>The finger is down.</summary>
    public bool touchedDuringThisFrame;

    public int fingerId;
    public SceneObject? gameObject;

    /// <summary>The touch has outlasted its first frame: no further taps come from it.</summary>
    public bool isTapHold;

    public float touchDuration;

    /// <summary>In the world.</summary>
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
