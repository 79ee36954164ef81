/*
 * Polls the pointer each frame: a press picks the collider under it, holding moves that object,
 * and release drops it. The offset taken at the press keeps the object from jumping to the
 * pointer.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Allows objects with colliders to be dragged.</summary>
public sealed class SceneObjectDragAndDrop : Component
{
    private Transform? m_Target;

    /// <summary>Offset from the pointer to the centre of the target.</summary>
    private Vector3 m_Offset;

    protected override void Frame()
    {
        var (pointer, camera) = (Runtime.Input.Pointer, Runtime.Drawing.MainCamera);
        if (camera == null)
            return;
        if (pointer.WentDown)
            Grab(camera, pointer.Position);
        if (!pointer.IsHeld)
            m_Target = null;
        else if (m_Target != null)
            m_Target.Position = At(camera, pointer.Position) + m_Offset;
    }

    /// <summary>
    /// Uses the target's own screen depth, so dragging keeps its distance from the camera. Needs a
    /// target.
    /// </summary>
    private Vector3 At(Camera camera, Vector2 pixels) =>
        camera.ScreenToWorld(new Vector3(pixels, camera.WorldToScreen(m_Target!.Position).Z));

    private void Grab(Camera camera, Vector2 pixels)
    {
        var point = camera.ScreenToWorld(new Vector3(pixels, 0)).AsVector2();
        m_Target = Runtime.Physics.Cast(point, Vector2.Zero)?.Collider.Transform;
        // Must follow the assignment of the target, whose position At reads.
        if (m_Target != null)
            m_Offset = m_Target.Position - At(camera, pixels);
    }
}
