/*
 * Lets a pointer hit colliders: its position becomes a world point through the camera on the same
 * object, and each collider found there becomes a hit with that camera's drawing keys.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Finds the colliders under a finger, as seen by the camera on the same object.</summary>
public sealed class ColliderRayCaster : RayCaster
{
    public LayerMask Layers = LayerMask.Touchable;

    private readonly List<ColliderHit> m_Found = [];

    protected internal override void Cast(PointerEvent pointer, List<RayHit> hits)
    {
        if (SceneObject.GetComponent<Camera>() is not { IsOn: true } camera || !camera.Area.Contains(pointer.Position))
            return;
        var seen = new LayerMask(Layers.Bits & camera.Layers.Bits);
        var point = camera.ScreenToWorld(new Vector3(pointer.Position, 0));
        // Without a direction this is a point query, and without an eye CastAll compares depths,
        // so the keys below carry the camera's order.
        SceneObject.Host.Physics.CastAll(m_Found, point.AsVector2(), Vector2.Zero, layers: seen);
        foreach (var (collider, _, _) in m_Found)
        {
            var (whole, own) = collider.FrontKeys(camera);
            hits.Add(new RayHit(collider.SceneObject, this, camera, point with { Z = collider.Transform.Position.Z })
            {
                DrawingKey = whole,
                InnerKey = own,
            });
        }
        // CastAll appends, so leftovers would be reported again.
        m_Found.Clear();
    }
}
