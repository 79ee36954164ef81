using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Finds the colliders under a finger, as the camera on its object sees them.</summary>
public sealed class ColliderRayCaster : RayCaster
{
    public LayerMask Layers = LayerMask.Touchable;

    private readonly List<ColliderHit> m_Found = [];

    protected internal override void Cast(PointerEvent pointer, List<RayHit> hits)
    {
        if (SceneObject.GetComponent<Camera>() is not { IsOn: true } camera)
            return;
        var point = camera.ScreenToWorld(new Vector3(pointer.Position, 0));
        SceneObject.Host.Physics.CastAll(m_Found, point.AsVector2(), Vector2.Zero, layers: Layers);
        foreach (var (collider, _, _) in m_Found)
        {
            hits.Add(new RayHit(collider.SceneObject, this, camera, point with { Z = collider.Transform.Position.Z })
            {
                DrawingKey = collider.FrontKey(point.Z),
            });
        }
        m_Found.Clear();
    }
}
