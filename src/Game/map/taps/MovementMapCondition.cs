/*
 * Asks the car if one is assigned; linearMovement is consulted only without a car, and must be set
 * in that case.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>True while an object is moving.</summary>
public sealed class MovementMapCondition : MapCondition
{
    [Authored] internal CarMovement? carMovement;
    [Authored] internal LinearMovement linearMovement;

    public override bool CheckCondition()
    {
        if (carMovement != null)
            return carMovement.IsVisibleAndMoving;
        return linearMovement.IsVisibleAndMoving;
    }
}
