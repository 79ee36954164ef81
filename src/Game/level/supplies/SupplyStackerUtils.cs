/*
 * Changes a stack's amount and switches its display. An animated stack shows its animation object
 * and label text, a plain one its sprite renderer, and Switch keeps the two opposed.
 */
namespace Marrowick.Game;

/// <summary>Numbered stacks, which are displayed by an animation or a plain sprite.</summary>
public static class SupplyStackerUtils
{
    /// <summary>
    /// The components alone are not enough, because Switch uses the objects they refer to.
    /// </summary>
    public static bool StackableAndLabeled(GameEntity entity) =>
        entity is { hasSupplyStackable: true, hasStationLabel: true, hasSprite: true }
        && entity.supplyStackable.animObject != null
        && entity.stationLabel.textAnimationObject != null
        && entity.sprite.renderer != null;

    public static void SwitchToAnimation(GameEntity entity) => Switch(entity, isAnimated: true);

    public static void SwitchToSprite(GameEntity entity) => Switch(entity, isAnimated: false);

    public static void SetAmount(GameEntity entity, int amount, bool isStatic)
    {
        var stack = entity.supplyStackable;
        // Replaces the whole component, so the animation fields are passed on unchanged; omitting
        // one would lose it.
        entity.ReplaceSupplyStackable(amount, isStatic, stack.animObject, stack.animStatePrefix, stack.animStateSuffix,
            stack.quantityAnimationStates);
    }

    private static void Switch(GameEntity entity, bool isAnimated)
    {
        // Entities lacking any of the three objects are left as they are.
        if (!StackableAndLabeled(entity))
            return;
        GameObjectUtils.LazySetActive(entity.supplyStackable.animObject, isAnimated);
        GameObjectUtils.LazySetActive(entity.stationLabel.textAnimationObject, isAnimated);
        GameObjectUtils.LazySetActive(entity.sprite.renderer, !isAnimated);
    }
}
