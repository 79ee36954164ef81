/*
 * Matches the children of a room node to the selected layout: each child whose view name is
 * enabled there becomes active, the others inactive. Adding either component wakes the system, and
 * Filter waits until both are present. The result is stored in a new TogglePanel on the parent,
 * whose anyToggleChanged flag then tells Filter that the work is done.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows or hides the parts of a room according to the level's layout, once per level.</summary>
public sealed class ToggleCustomerStationLayoutSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Activatable.Added(), GameMatcher.Node.Added());

    /// <summary>
    /// A null togglePanel fails this pattern too, so such a node is left alone.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasActivatable: true, hasNode: true, activatable.togglePanel.anyToggleChanged: false };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        entities.ForEach(UpdateChildrenAreActive);
    }

    private static bool IsEnabledInLayout(GameEntity child)
    {
        if (GameEntityLink.HasViewObject(child))
            return CustomerStationUtils.GetSelectedLayoutElements().GetValueOrDefault(child.view.gameObject!.Name)
                is { enabled: true };
        DebugUtils.LogError("View should not be null");
        return false;
    }

    private void UpdateChildrenAreActive(GameEntity parent)
    {
        var children = GameNodeUtils.GetChildren(parent, m_Context);
        var panel = new TogglePanel
        {
            groups = parent.activatable.togglePanel?.groups ?? [], toggles = [.. children.Select(IsEnabledInLayout)],
        };
        panel.UpdateToggles();
        // Cleared after UpdateToggles so that the flag reflects just the comparison with isActive
        // in the loop.
        panel.anyToggleChanged = false;
        foreach (var (child, isOn) in children.Zip(panel.toggles))
        {
            panel.anyToggleChanged |= child.isActive != isOn;
            // Set to the opposite first, so that systems are triggered in any case.
            child.isActive = !isOn;
            child.isActive = isOn;
            EntityGameObjectUtils.SetActive(child, isOn);
            if (isOn)
                EntityAssetPoolerUtils.Link(child, true);
        }
        // Replacing the component notifies listeners, this system included, but the flag is now
        // true and Filter refuses the second pass. With no change the panel is assigned directly,
        // which raises no event.
        if (panel.anyToggleChanged)
            parent.ReplaceActivatable(panel);
        else
            parent.activatable.togglePanel = panel;
    }
}
