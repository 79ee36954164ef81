namespace Marrowick.Game;

/// <summary>Waits until the player taps an object in town or a timeout expires.</summary>
public sealed class WaitForTapNode : BaseNode
{
    public const int kOutputTimedOut = 1;
    public const int kOutputTap = 2;

    /// <summary>Must have a <see cref="CutsceneWaitForTap_MapTap"/>.</summary>
    public NodeParam tapRegion = new(BindingType.GameObject);

    /// <summary>Seconds; negative for no timeout.</summary>
    public NodeParam timeout = new(BindingType.RandFloatRange, -1, -1);

    public override IReadOnlyList<string> GetOutputPorts => ["done (always triggered)", "timed out", "tap!"];

    public override string WindowTitle => $"Wait for Tap on {tapRegion}"
        + (timeout.isLocalValue && timeout.localValue.vector3Value.X < 0 ? "" : $", timeout {timeout} s");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeWaitForTapNode(this);
}
