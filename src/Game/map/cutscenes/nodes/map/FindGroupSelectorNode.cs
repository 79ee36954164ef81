namespace Marrowick.Game;

/// <summary>Finds a place that the player can build up, or one of its designs.</summary>
public sealed class FindGroupSelectorNode : BaseNode
{
    public NodeParam mapGroupParam = new(BindingType.MapGroup);

    /// <summary>Searches inactive places too if no active one is found.</summary>
    public bool searchInactiveGroups;
    public bool findChildState;

    /// <summary>Path of names starting at the place, separated by "/".</summary>
    public NodeParam mapStateParam = new(BindingType.MapState);
    public string bindingName = "";

    public override string WindowTitle => "Find GroupSelector"
        + (findChildState ? $" State: {mapStateParam} in " : ": ")
        + $"{mapGroupParam} as <color=cyan>{bindingName}</color>"
        + (searchInactiveGroups ? " (<color=white>search inactive</color>)" : "");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeFindGroupSelectorNode(this);
}
