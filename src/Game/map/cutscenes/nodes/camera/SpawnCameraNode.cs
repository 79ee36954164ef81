namespace Marrowick.Game;

/// <summary>Adds a camera of the scene's own.</summary>
public sealed class SpawnCameraNode : BaseNode
{
    /// <summary>A template.</summary>
    public NodeParam prefab = new(BindingType.GameObject);
    public string bindingName = "";

    /// <summary>Half of the height that it sees.</summary>
    public NodeParam zoom = new(BindingType.Float, 1);

    /// <summary>Otherwise it begins where the main camera is.</summary>
    public bool overridePosition;
    public NodeParam worldPositionParam = new(BindingType.Vector2);
    public bool deleteOnExit = true;
    public bool hide;

    public override string WindowTitle => $"Spawn Camera: [<color=cyan>{prefab}</color>] as "
        + $"[<color=cyan>{bindingName}</color>]" + (overridePosition ? $" at [{worldPositionParam}]" : "");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeSpawnCameraNode(this);
}
