namespace Marrowick.Game;

/// <summary>Lets a character find his way, unless that would be too long or lead too far astray.</summary>
public sealed class CharacterPathToNode : BaseNode
{
    public const int kOutputStarted = 1;
    public const int kOutputFail = 2;
    public const int kOutputSuccess = 3;

    public NodeParam character = new(BindingType.GameObject);
    public NodeParam targetPositionParam = new(BindingType.Vector2);

    /// <summary>The longest way, as a multiple of the straight one.</summary>
    public NodeParam distancePercentThresholdParam = new(BindingType.Float, 5);

    /// <summary>Units of the world that the way may leave the box around the straight one.</summary>
    public NodeParam boundingBoxSizeThresholdParam = new(BindingType.Float, 5);

    public override IReadOnlyList<string> GetOutputPorts =>
    [
        "Done (always triggered)", "Path found, Movement started", "Path not found, Fail!",
        "Pathfollow Completed Success!",
    ];

    public override string WindowTitle => $"{character} pathfinds to {targetPositionParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterPathToNode(this);
}
