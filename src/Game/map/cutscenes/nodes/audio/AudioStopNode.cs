namespace Marrowick.Game;

/// <summary>Ends a sound that the scene has started.</summary>
public sealed class AudioStopNode : BaseNode
{
    public NodeParam audioEventInstance = new(BindingType.AudioEventInstance);

    /// <summary>Seconds in which it fades.</summary>
    public float stopDuration;

    public override string WindowTitle => $"Stop Audio: {audioEventInstance}" + (stopDuration > 0
        ? FormattableString.Invariant($" over {stopDuration:N2} seconds")
        : " <color=white>immediately</color>");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeAudioStopNode(this);
}
