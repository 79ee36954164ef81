using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Holds while something is on its way.</summary>
public sealed class MovementMapCondition : MapCondition
{
    [Authored] internal CarMovement? carMovement;
    [Authored] internal LinearMovement? linearMovement;

    public override bool CheckCondition()
    {
        if (carMovement != null)
            return carMovement.IsVisibleAndMoving;
        return linearMovement != null && linearMovement.IsVisibleAndMoving;
    }
}
