/*
 * Holds the settings for playing animations on a figure and derives the node's outputs and title
 * from them. RuntimeSplatScreenAnimNode reads the parameters once on activation, and the play mode
 * decides which of them matter.
 */
namespace Marrowick.Game;

/// <summary>Plays animations of a figure over the whole picture.</summary>
public sealed class SplatScreenAnimNode : BaseNode
{
    public NodeParam animObj = new(BindingType.GameObject);

    /// <summary>Empty to set only speed and direction.</summary>
    public NodeParam animName = new(BindingType.String);

    /// <summary>Used by <see cref="SplatScreenController.PlayMode.PlaySequence"/>.</summary>
    public List<string> animNameSeq = [];
    public NodeParam timeScale = new(BindingType.Float, 1);
    public NodeParam flipX = new(BindingType.Bool);
    public SplatScreenController.PlayMode playMode;

    /// <summary>Continues the cutscene when the last animation of the sequence starts.</summary>
    public NodeParam loopEnd = new(BindingType.Bool);
    /// <summary>
    /// Read only for PlayNTimes, as a random number from the range.
    /// </summary>
    public NodeParam playCount = new(BindingType.RandIntRange);

    /// <summary>Seconds.</summary>
    public NodeParam playTime = new(BindingType.RandFloatRange);

    /// <summary>Skips blending from the previous animation.</summary>
    public bool dontMix;

    /// <summary>Events raised by the animation. Each has an output.</summary>
    public List<string> outputEvents = [];
    /// <summary>
    /// Started once on activation, not again for each repetition or each animation of a sequence.
    /// </summary>
    public NodeParam animSfxEvent = new(BindingType.FMODEventRef);
    public string sfxBindingName = "";

    /// <summary>
    /// The first port is the normal end; the events follow in list order, so hit and land give
    /// done, Anim Event: hit and Anim Event: land.
    /// </summary>
    public override IReadOnlyList<string> GetOutputPorts =>
        ["done", .. outputEvents.Select(static text => $"Anim Event: {text}")];

    public override string WindowTitle => FormatWindowTitle(animObj.ToString());

    public string FormatWindowTitle(string objName)
    {
        // A sequence falls through to the empty pair, because its text is built separately below.
        var (verb, extent) = playMode switch
        {
            SplatScreenController.PlayMode.PlayOnce => (" plays ", " once"),
            SplatScreenController.PlayMode.PlayNTimes => (" loops ", $" for {playCount} times"),
            SplatScreenController.PlayMode.LoopForSeconds => (" loops ", $" for {playTime} sec"),
            SplatScreenController.PlayMode.StartLoopAndContinue => (" starts looping ", ""),
            _ => ("", ""),
        };
        // A sequence ignores animName. An empty local name reads as "sets", while a bound name is
        // shown as it is, because its value isn't known until the cutscene runs.
        var action = playMode == SplatScreenController.PlayMode.PlaySequence
            ? $" plays <color=white>{string.Join(", ", animNameSeq)}</color> at "
            : animName.isLocalValue && string.IsNullOrWhiteSpace(animName.localValue.stringValue) ? " sets "
            : $"{verb}{animName} at ";
        // A bound flip shows its binding; a local one is mentioned only when it is true.
        var side = flipX.isBoundValue ? $" (flipX:{flipX})"
            : flipX.localValue.boolValue ? " (<color=white>mirrored</color>)"
            : "";
        return $"splat screen: {objName}{action}{timeScale}x{extent}{side}";
    }

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeSplatScreenAnimNode(this);
}
