namespace Marrowick.Game;

/// <summary>Finds a thing by its name, or by the names from one above it down, with "/" between them.</summary>
public sealed class FindGameObjectNode : BaseNode
{
    public const int kOutputFound = 1;
    public const int kOutputNotFound = 2;

    public NodeParam gameObjectName = new(BindingType.String);
    public bool findUnderParent;

    /// <summary>At any depth below it.</summary>
    public bool findUnderParentRecursively;
    public NodeParam parentGameObject = new(BindingType.GameObject);
    public string bindingName = "";

    /// <summary>Only when nothing is found otherwise.</summary>
    public bool searchInactive;

    /// <summary>Then there are two more outputs.</summary>
    public bool okIfNotFound;

    public override IReadOnlyList<string> GetOutputPorts => okIfNotFound ? ["done", "Found", "NotFound"] : ["done"];

    public override string WindowTitle => $"Find GameObject: {gameObjectName}"
        + (findUnderParent ? $" as child of {parentGameObject}" : "") + $" as <color=cyan>{bindingName}</color>"
        + (searchInactive ? " (<color=white>search inactive</color>)" : "");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeFindGameObjectNode(this);
}
