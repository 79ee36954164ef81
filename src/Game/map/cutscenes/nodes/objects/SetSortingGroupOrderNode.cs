namespace Marrowick.Game;

/// <summary>Moves a thing before others, or behind them, as a whole.</summary>
public sealed class SetSortingGroupOrderNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public NodeParam orderParam = new(BindingType.Int);

    /// <summary>Its parts are sorted one by one again.</summary>
    public bool disableSorting;

    public override string WindowTitle => disableSorting
        ? $"Disable SortingGroup component of {gameObjectParam}"
        : $"SortingGroup order of {gameObjectParam} to {orderParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeSetSortingGroupOrderNode(this);
}
