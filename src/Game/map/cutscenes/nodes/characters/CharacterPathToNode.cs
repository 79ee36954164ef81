namespace Marrowick.Game;

/// <summary>
/// Finds a path for a character and follows it, unless it is too long or too far off the direct line.
/// </summary>
public sealed class CharacterPathToNode : BaseNode
{
    public const int kOutputStarted = 1;
    public const int kOutputFail = 2;
    public const int kOutputSuccess = 3;

    public NodeParam character = new(BindingType.GameObject);
    public NodeParam targetPositionParam = new(BindingType.Vector2);

    /// <summary>Maximum path length, as a multiple of the straight distance.</summary>
    public NodeParam distancePercentThresholdParam = new(BindingType.Float, 5);

    /// <summary>Maximum distance, in world units, between the path and the box around the straight line.</summary>
    public NodeParam boundingBoxSizeThresholdParam = new(BindingType.Float, 5);

    public override IReadOnlyList<string> GetOutputPorts =>
    [
        "Done (always triggered)", "Path found, Movement started", "Path not found, Fail!",
        "Pathfollow Completed Success!",
    ];

    public override string WindowTitle => $"{character} pathfinds to {targetPositionParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterPathToNode(this);
}
