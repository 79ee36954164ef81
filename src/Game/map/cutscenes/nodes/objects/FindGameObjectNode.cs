namespace Marrowick.Game;

/// <summary>Finds an object by its name, or by a path of names separated by "/".</summary>
public sealed class FindGameObjectNode : BaseNode
{
    public const int kOutputFound = 1;
    public const int kOutputNotFound = 2;

    public NodeParam gameObjectName = new(BindingType.String);
    public bool findUnderParent;

    /// <summary>Searches all descendants of the parent, not only its children.</summary>
    public bool findUnderParentRecursively;
    public NodeParam parentGameObject = new(BindingType.GameObject);
    public string bindingName = "";

    /// <summary>Searches inactive objects too if no active one is found.</summary>
    public bool searchInactive;

    /// <summary>Adds outputs for found and not found.</summary>
    public bool okIfNotFound;

    public override IReadOnlyList<string> GetOutputPorts => okIfNotFound ? ["done", "Found", "NotFound"] : ["done"];

    public override string WindowTitle => $"Find GameObject: {gameObjectName}"
        + (findUnderParent ? $" as child of {parentGameObject}" : "") + $" as <color=cyan>{bindingName}</color>"
        + (searchInactive ? " (<color=white>search inactive</color>)" : "");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeFindGameObjectNode(this);
}
