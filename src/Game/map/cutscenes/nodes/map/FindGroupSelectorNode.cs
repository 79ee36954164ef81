namespace Marrowick.Game;

/// <summary>Finds a place that the player builds up, or one of its looks.</summary>
public sealed class FindGroupSelectorNode : BaseNode
{
    public NodeParam mapGroupParam = new(BindingType.MapGroup);

    /// <summary>Only when nothing is found otherwise.</summary>
    public bool searchInactiveGroups;
    public bool findChildState;

    /// <summary>Names from the place down, with "/" between them.</summary>
    public NodeParam mapStateParam = new(BindingType.MapState);
    public string bindingName = "";

    public override string WindowTitle => "Find GroupSelector"
        + (findChildState ? $" State: {mapStateParam} in " : ": ")
        + $"{mapGroupParam} as <color=cyan>{bindingName}</color>"
        + (searchInactiveGroups ? " (<color=white>search inactive</color>)" : "");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeFindGroupSelectorNode(this);
}
