/*
 * Ties one end of a swipe to the entity of its collider and records where that collider lies.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Start or end of a swipe.</summary>
public struct BottomOrTopOfSwipe
{
    public Collider? collider;
    public GameEntity? swipeableEntity;

    /// <summary>World coordinate, like the other fields.</summary>
    public float verticalEndPoint;

    public float leftBoundary;
    public float rightBoundary;

    public void LinkSwipeableEntity(UpwardSwipe upwardSwipe)
    {
        // Without a collider, the other fields keep their values.
        if (collider == null)
            return;
        swipeableEntity = GameEntityLink.LinkEntity(collider.SceneObject);
        swipeableEntity.ReplaceSwipeable(upwardSwipe);
        // Position and edges are read once, so they do not follow a collider that moves later.
        verticalEndPoint = collider.Transform.Position.Y;
        var bounds = collider.Bounds;
        (leftBoundary, rightBoundary) = (bounds.Min.X, bounds.Max.X);
    }
}
