namespace Marrowick.Game;

/// <summary>Finds a <see cref="NamedMapObject"/>, and fetches the part of the town where it stands.</summary>
public sealed class FindNamedMapObjectNode : BaseNode
{
    public const int kOutputFound = 1;
    public const int kOutputNotFound = 2;

    public NodeParam mapObjectName = new(BindingType.String);
    public string bindingName = "";
    public bool searchInactive;

    /// <summary>Then there are two more outputs.</summary>
    public bool okIfNotFound;

    /// <summary>For things in parts that come and go with the camera. Until the scene ends that part stays.</summary>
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
