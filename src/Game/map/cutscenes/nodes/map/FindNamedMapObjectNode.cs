namespace Marrowick.Game;

/// <summary>Finds a <see cref="NamedMapObject"/> and loads the map chunk that contains it.</summary>
public sealed class FindNamedMapObjectNode : BaseNode
{
    public const int kOutputFound = 1;
    public const int kOutputNotFound = 2;

    public NodeParam mapObjectName = new(BindingType.String);
    public string bindingName = "";
    public bool searchInactive;

    /// <summary>Adds outputs for found and not found.</summary>
    public bool okIfNotFound;

    /// <summary>Keeps the map chunk loaded until the cutscene ends.</summary>
    public bool loadLockChunk = true;
    public bool findUnderParentRecursive;
    public NodeParam parentGameObject = new(BindingType.GameObject);

    public override IReadOnlyList<string> GetOutputPorts => okIfNotFound ? ["done", "Found", "NotFound"] : ["done"];

    public override string WindowTitle => $"Find NamedMapObject: {mapObjectName}"
        + (findUnderParentRecursive ? $" w/ parent: {parentGameObject}" : "")
        + $" as <color=cyan>{bindingName}</color>"
        + (searchInactive ? " (<color=white>search inactive</color>)" : "");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeFindNamedMapObjectNode(this);
}
