namespace Marrowick.Game;

/// <summary>Adds a camera for the duration of the cutscene.</summary>
public sealed class SpawnCameraNode : BaseNode
{
    /// <summary>Template.</summary>
    public NodeParam prefab = new(BindingType.GameObject);
    public string bindingName = "";

    /// <summary>Half the visible height.</summary>
    public NodeParam zoom = new(BindingType.Float, 1);

    /// <summary>False to start at the main camera's position.</summary>
    public bool overridePosition;
    public NodeParam worldPositionParam = new(BindingType.Vector2);
    public bool deleteOnExit = true;
    public bool hide;

    public override string WindowTitle => $"Spawn Camera: [<color=cyan>{prefab}</color>] as "
        + $"[<color=cyan>{bindingName}</color>]" + (overridePosition ? $" at [{worldPositionParam}]" : "");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeSpawnCameraNode(this);
}
