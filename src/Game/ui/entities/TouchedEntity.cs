using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Entity reached by a finger during one touch.</summary>
public sealed class TouchedEntity
{
    public required GameEntity entity;
    public bool tapConsumed;
    public bool swipeConsumed;
    public TouchPhase touchPhase;

    /// <summary>Entity that the finger touched before this one.</summary>
    public TouchedEntity? previouslyTouchedEntity;

    public required TouchedTarget parentTarget;

    public override string ToString() => entity.isEnabled
        ? $"{(GameEntityLink.HasViewObject(entity) ? entity.view.gameObject!.Name : "")}\nTouch Phase: {touchPhase}"
            + $"{(tapConsumed ? "\nTap Consumed" : "")}{(swipeConsumed ? "\nSwipe Consumed" : "")}"
            + $"\nEntity: {entity.id.value}"
        : "No Entity Touched";
}
