/*
 * Moves against its parent's up axis while the game is playing. Contact with the player stops it
 * and plays the tap animation before it is destroyed, whereas leaving the mask's collider destroys
 * it at once.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Object that drifts towards the boat until it hits it or leaves the screen.</summary>
public sealed class MG7Power : Component
{
    public const string kTap = "Tap";
    public const string kPlayer = MiniGameTags.Player;
    public const string kMask = MiniGameTags.Sight;

    [Authored] internal PowerType m_PowerType;
    [Authored] internal SkeletonAnimation m_Animation;

    /// <summary>Units per second.</summary>
    public float speed = 1;
    public bool isTriggered;
    public Action<SceneObject>? destroying;

    public void DestroyObject()
    {
        // Runs before the destruction, so the spawner can take the object off its list while it
        // still exists.
        InvokeUtils.ProtectedInvoke(destroying, SceneObject);
        SceneObject.Destroy();
    }

    protected override void Frame()
    {
        if (MiniGameplayManager.IsPlaying && !isTriggered)
            Transform.Position -=
                SceneObject.Parent!.Transform.DirectionToWorld(Vector3.UnitY) * speed * Runtime.Clock.FrameTime;
    }

    protected override void TriggerEntered(Collider other)
    {
        if (other.SceneObject.Tag != kPlayer || isTriggered)
            return;
        // Set before the animation starts, so further contacts during it are ignored and the drift
        // stops.
        isTriggered = true;
        // If Play returns false, the object is destroyed here instead of in the callback.
        if (!SkeletonUtils.Play(m_Animation, kTap, animationLoop: false, _ => DestroyObject()))
            DestroyObject();
    }

    protected override void TriggerLeft(Collider other)
    {
        if (Live.Exists(other) && other.SceneObject.Tag == kMask)
            DestroyObject();
    }
}
