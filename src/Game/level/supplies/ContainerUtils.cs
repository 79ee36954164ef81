namespace Marrowick.Game;

public static partial class ContainerUtils
{
    /// <summary>Empties the container that holds it, if one does.</summary>
    public static void Remove(GameEntity occupant, GameContext context)
    {
        if (GameNodeUtils.GetParent(occupant, context) is not { hasContainer: true } holder
            || holder.container.occupantId != occupant.id.value)
            return;
        holder.container.occupantId = -1;
        holder.ReplaceComponent(GameComponentsLookup.Container, holder.container);
    }
}
