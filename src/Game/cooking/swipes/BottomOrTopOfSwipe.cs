using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where a stroke begins, or where it ends.</summary>
public struct BottomOrTopOfSwipe
{
    public Collider? collider;
    public GameEntity? swipeableEntity;

    /// <summary>In the world, as all the rest.</summary>
    public float verticalEndPoint;

    public float leftBoundary;
    public float rightBoundary;

    public void LinkSwipeableEntity(UpwardSwipe upwardSwipe)
    {
        if (collider == null)
            return;
        swipeableEntity = GameEntityLink.LinkEntity(collider.SceneObject);
        swipeableEntity.ReplaceSwipeable(upwardSwipe);
        verticalEndPoint = collider.Transform.Position.Y;
        var bounds = collider.Bounds;
        (leftBoundary, rightBoundary) = (bounds.Min.X, bounds.Max.X);
    }
}
