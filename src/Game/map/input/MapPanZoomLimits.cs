using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Limits for the camera's zoom and position in town, and a filter for what can be tapped. The area is formed by all
/// colliders on the object and its descendants.
/// </summary>
public sealed class MapPanZoomLimits : Component
{
    /// <summary>Half the visible height.</summary>
    public float maxCameraZoom = 11.5f;

    public float minCameraZoom = 5;
    [EnumFlag] public MapInputFilterContext allowedInputContexts = MapInputFilterContext.All;
    [EnumFlag] public MapInputFilterType allowedInputTypes = MapInputFilterType.All;

    /// <summary>Point of the view that must stay inside the area, relative to its centre; 1 is the edge.</summary>
    public Vector2 colliderOffset;

    /// <summary>Enlarges the area when the camera is zoomed in.</summary>
    public bool expandBoundsForZoomLevel = true;

    /// <summary>Null before the component has started.</summary>
    public CompositeCollider? boundsCollider { get; private set; }

    public static void EnableUsedByComposite(Transform root)
    {
        foreach (var collider in root.SceneObject.FindAllBelow<Collider>(withInactive: true))
            collider.IsPart = true;
    }

    public bool Allows(MapTap receiver) =>
        (allowedInputContexts & receiver.InputFilterContext) != 0
        && (allowedInputTypes & receiver.InputFilterType) != 0;

    public float Clamp(float size) => Math.Min(Math.Max(size, minCameraZoom), maxCameraZoom);

    /// <summary>Returns the relative zoom, from 0 (closest) to 1 (widest).</summary>
    public float ShareOf(float size) =>
        maxCameraZoom > minCameraZoom ? (size - minCameraZoom) / (maxCameraZoom - minCameraZoom) : 0;

    protected override void Started()
    {
        EnableUsedByComposite(Transform);
        boundsCollider = SceneObject.AddComponent<CompositeCollider>();
    }
}
