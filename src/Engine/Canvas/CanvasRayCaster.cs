namespace Marrowick.Engine;

/// <summary>
/// Finds the elements of the canvas on its object. Nested canvases with a caster of their own are left to that.
/// </summary>
public class CanvasRayCaster : RayCaster
{
    protected internal override void Cast(PointerEvent pointer, List<RayHit> hits)
    {
        if (SceneObject.GetComponent<Canvas>() is { IsOn: true } canvas)
            new CanvasSearch(this, canvas, pointer.Position, hits).Run();
    }
}
