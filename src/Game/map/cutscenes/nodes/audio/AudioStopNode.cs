/*
 * Holds which sound to stop and how slowly, for RuntimeAudioStopNode to carry out.
 */
namespace Marrowick.Game;

/// <summary>Stops a sound started by the cutscene.</summary>
public sealed class AudioStopNode : BaseNode
{
    public NodeParam audioEventInstance = new(BindingType.AudioEventInstance);

    /// <summary>Fade-out time in seconds.</summary>
    public float stopDuration;

    /// <summary>
    /// A duration of 1.5 reads "over 1.50 seconds", and 0 or less reads "immediately".
    /// </summary>
    public override string WindowTitle => $"Stop Audio: {audioEventInstance}" + (stopDuration > 0
        ? FormattableString.Invariant($" over {stopDuration:N2} seconds")
        : " <color=white>immediately</color>");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeAudioStopNode(this);
}
