using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// How far the town's camera may zoom, where its middle may be, and what can be tapped meanwhile. The area is that of
/// all colliders on its object and below.
/// </summary>
public sealed class MapPanZoomLimits : Component
{
    /// <summary>Half of the height that is seen.</summary>
    public float maxCameraZoom = 11.5f;

    public float minCameraZoom = 5;
    [EnumFlag] public MapInputFilterContext allowedInputContexts = MapInputFilterContext.All;
    [EnumFlag] public MapInputFilterType allowedInputTypes = MapInputFilterType.All;

    /// <summary>The point of the view that has to stay inside, from its middle; 1 is its edge.</summary>
    public Vector2 colliderOffset;

    /// <summary>The area grows by as much as the camera has come nearer.</summary>
    public bool expandBoundsForZoomLevel = true;

    /// <summary>Null until it has started.</summary>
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

    /// <summary>0 at the nearest view, 1 at the widest.</summary>
    public float ShareOf(float size) =>
        maxCameraZoom > minCameraZoom ? (size - minCameraZoom) / (maxCameraZoom - minCameraZoom) : 0;

    protected override void Started()
    {
        EnableUsedByComposite(Transform);
        boundsCollider = SceneObject.AddComponent<CompositeCollider>();
    }
}
