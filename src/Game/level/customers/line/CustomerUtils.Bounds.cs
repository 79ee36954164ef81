/*
 * Picks the first party that is in state ReadyToTravel, visible on screen and inside the
 * permitter's bounds.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Checks whether the first party in line has come far enough to be seated.</summary>
public static partial class CustomerUtils
{
    /// <summary>Returns the party that takes the next table.</summary>
    public static GameEntity? GetMovableCustomer(GameEntity[] customers) =>
        Array.Find(customers, ReadyToTravelAndInBounds);

    public static bool ReadyToTravelAndInBounds(GameEntity customer) =>
        HasCustomerState(customer, CustomerState.ReadyToTravel) && InsideMovableBounds(customer);

    /// <summary>
    /// The visibility check must come first: it returns false for a missing transform, which the
    /// second check relies on.
    /// </summary>
    public static bool InsideMovableBounds(GameEntity customer) =>
        IsVisibleOnScreen(customer)
        && !IsOutsideCollider(
            GameEntityLink.GetLinkedTransform(customer)!, CustomerTravelPermitter.Instance.ReadyToTravelBounds);

    public static bool IsVisibleOnScreen(GameEntity entity)
    {
        var transform = GameEntityLink.GetLinkedTransform(entity);
        if (transform == null)
        {
            DebugUtils.LogError($"Expected entity has a transform.\n    entityWithTransform={entity}");
            return false;
        }
        var camera = Runtime.Drawing.MainCamera;
        // View coordinates run from 0 to 1 with the edges included, so (1, 0.5) is visible and
        // (1.02, 0.5) is not.
        return camera != null && camera.WorldToView(transform.Position) is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };
    }

    /// <summary>
    /// Without bounds nothing counts as outside, which leaves the screen as the limit.
    /// </summary>
    public static bool IsOutsideCollider(Transform transform, Collider? bounds) =>
        bounds != null && !bounds.Contains(transform.Position.AsVector2());
}
