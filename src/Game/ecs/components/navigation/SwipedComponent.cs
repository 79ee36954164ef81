/*
 * Attaches the touch behind a swipe to an entity, including the entity touched before, if there
 * was one.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SwipedComponent : IComponent
{
    public TouchedEntity? touchedEntity;

    /// <summary>
    /// Reads the previous entity's id only if it is enabled and has one; otherwise just the phase
    /// is printed, or nothing in the brackets without a touch.
    /// </summary>
    public override string ToString() =>
        touchedEntity?.previouslyTouchedEntity?.entity is { isEnabled: true, hasId: true } from
            ? $"Swiped({touchedEntity.touchPhase} from {from.id.value})"
            : $"Swiped({touchedEntity?.touchPhase})";
}
