namespace Marrowick.Game;

/// <summary>Changes the drawing order of an object as a whole.</summary>
public sealed class SetSortingGroupOrderNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public NodeParam orderParam = new(BindingType.Int);

    /// <summary>Sorts the object's parts individually again.</summary>
    public bool disableSorting;

    public override string WindowTitle => disableSorting
        ? $"Disable SortingGroup component of {gameObjectParam}"
        : $"SortingGroup order of {gameObjectParam} to {orderParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeSetSortingGroupOrderNode(this);
}
