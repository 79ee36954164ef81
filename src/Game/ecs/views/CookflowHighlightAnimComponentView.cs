/*
 * Links the highlight to the entity of its quantity filter during setup and, at start, to a
 * station found by name prefix.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class CookflowHighlightAnimComponentView : AComponentView<CookflowHighlightAnimComponent>
{
    [Authored] internal QuantityComponentView? m_HaveQuantityFilter;

    protected override void Complete()
    {
        // Entity is created on access, so the filter need not be set up first.
        if (m_HaveQuantityFilter != null)
            m_Component.haveQuantityFilter = m_HaveQuantityFilter.Entity;
    }

    protected override void Started()
    {
        base.Started();
        if (m_Component.disableWhenTimerOnStationWithPrefixIsActive is not { Length: > 0 } prefix)
            return;
        // If several names match, the last one found wins.
        var station = Runtime.Scenes.FindAll<Transform>()
            .FindLast(found => found.SceneObject.Name.StartsWith(prefix, StringComparison.Ordinal));
        if (station != null)
            m_Component.disableWhenTimerOnStationIsActive = GameEntityLink.GetLinkedEntity(station.SceneObject);
    }
}
