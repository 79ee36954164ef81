using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Applies swipes to an object that hangs on a rope. Each swipe that touches the object counts as one hit. The object
/// bounces back before it can swing over its anchor.
/// </summary>
public sealed class PhysicsTouch : Component
{
    private const int NoTouch = -1;

    /// <summary>Shorter movements are ignored.</summary>
    private const float LeastWay = 1e-5f;

    /// <summary>Minimum duration in seconds, which limits the force of very short swipes.</summary>
    private const double LeastDuration = 1.0 / 60;

    [Authored] internal bool m_IsInteractable;
    [Authored] internal RigidBody m_PhysicsBody;
    [Authored] internal DistanceJoint m_PhysicsJoint;
    [Authored] internal Collider m_PhysicsCollider;

    /// <summary>Converts screen positions to the physics world. It renders nothing.</summary>
    [Authored] internal Camera m_PhysicsIdentityCamera;

    /// <summary>Factor from swipe speed to force.</summary>
    [Authored] internal float m_PhysicsScale = 1;

    /// <summary>Cosine of the largest angle from the vertical.</summary>
    [Authored] internal float m_MaxAngle = 0.4f;

    [Authored] internal float m_BounceReduction = 0.5f;

    /// <summary>Ignores swipes that do not touch the object.</summary>
    [Authored] internal bool m_RequireContact;

    /// <summary>Weak swipes push the object but do not count as hits.</summary>
    [Authored] internal bool m_MinimumForceToHit;

    [Authored] internal float m_MinimumForce = 40;

    private CollectionPinataScene? m_CollectionsScene;
    private int m_TouchId = NoTouch;
    private Vector2 m_StartPosition;
    private double m_StartTime;
    private bool m_StartingPointCollides;
    private bool m_DidContact;
    private bool m_IsBouncing;

    /// <summary>After disabling, the object keeps swinging until it hangs straight.</summary>
    public void SetIsInteractable(bool value)
    {
        m_IsInteractable = value;
        if (value)
            m_PhysicsBody.Wake();
    }

    public bool IsInteractable() => m_IsInteractable;

    public void HandleTouch(int fingerId, Vector2 point, TouchPhase phase)
    {
        if (m_TouchId != NoTouch && m_TouchId != fingerId)
            return;
        switch (phase)
        {
            case TouchPhase.Began:
                (m_TouchId, m_StartPosition, m_StartTime) = (fingerId, point, Runtime.Clock.GameTime);
                m_DidContact = false;
                m_StartingPointCollides = m_RequireContact && IsPointInsideCollider(point);
                break;
            case TouchPhase.Moved when m_TouchId == fingerId && m_RequireContact && !m_DidContact:
                if (m_StartingPointCollides ? (point - m_StartPosition).Length() >= LeastWay : IsPointInsideCollider(point))
                    Fire(point);
                break;
            case TouchPhase.Ended when m_TouchId == fingerId:
                if (!m_DidContact && (!m_RequireContact || m_StartingPointCollides || IsPointInsideCollider(point)))
                    Fire(point);
                EndTouch();
                break;
            case TouchPhase.Cancelled:
                EndTouch();
                break;
        }
    }

    public bool IsPointInsideCollider(Vector2 point) =>
        m_PhysicsCollider.Bounds is var bounds
        && point.X >= bounds.Min.X && point.X <= bounds.Max.X && point.Y >= bounds.Min.Y && point.Y <= bounds.Max.Y;

    public Vector2 GetVelocityVector(Vector2 start, Vector2 end, double duration)
    {
        var way = end - start;
        return way.Length() < LeastWay
            ? Vector2.Zero
            : way * (float)(m_PhysicsScale / Math.Max(duration, LeastDuration));
    }

    public void OnHitDectected(Vector2 point, Vector2 force)
    {
        m_PhysicsBody.AddForce(force);
        if (m_CollectionsScene != null && (!m_MinimumForceToHit || force.Length() >= m_MinimumForce))
            m_CollectionsScene.OnPinataHit(new Vector3(point, 0));
    }

    protected override void Started()
    {
        var scripts = SceneObject.Scene?.Roots.FirstOrDefault(static root => root.Name == "Scripts");
        m_CollectionsScene = scripts == null ? null : scripts.GetComponent<CollectionPinataScene>();
    }

    protected override void Frame()
    {
        if (m_IsInteractable && !m_IsBouncing)
        {
            var touches = Runtime.Input.Touches.ToArray();
            // The finger may have been lifted while input was disabled.
            if (!Array.Exists(touches, touch => touch.Finger == m_TouchId))
                EndTouch();
            foreach (var touch in touches)
            {
                var point = m_PhysicsIdentityCamera.ScreenToWorld(new Vector3(touch.Position, 0));
                if (!touch.IsFromWheel && m_IsInteractable)
                    HandleTouch(touch.Finger, new Vector2(point.X, point.Y), touch.Phase);
            }
        }
        Bounce();
    }

    private void Fire(Vector2 point)
    {
        m_DidContact = true;
        OnHitDectected(point, GetVelocityVector(m_StartPosition, point, Runtime.Clock.GameTime - m_StartTime));
    }

    private void EndTouch() => (m_TouchId, m_StartingPointCollides, m_DidContact) = (NoTouch, false, false);

    private void Bounce()
    {
        var place = m_PhysicsBody.Transform.Position;
        var rope = new Vector2(place.X, place.Y) - m_PhysicsJoint.ConnectedAnchor;
        var isLow = rope.Length() > LeastWay && -rope.Y / rope.Length() > m_MaxAngle;
        if (!isLow && !m_IsBouncing)
        {
            m_PhysicsBody.Velocity *= -m_BounceReduction;
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/collections_pinata_bounce_wall_multisound");
        }
        m_IsBouncing = !isLow;
    }
}
