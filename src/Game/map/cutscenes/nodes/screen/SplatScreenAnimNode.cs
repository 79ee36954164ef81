namespace Marrowick.Game;

/// <summary>Lets a figure play over the whole picture.</summary>
public sealed class SplatScreenAnimNode : BaseNode
{
    public NodeParam animObj = new(BindingType.GameObject);

    /// <summary>Blank only sets speed and side.</summary>
    public NodeParam animName = new(BindingType.String);

    /// <summary>For <see cref="SplatScreenController.PlayMode.PlaySequence"/>.</summary>
    public List<string> animNameSeq = [];
    public NodeParam timeScale = new(BindingType.Float, 1);
    public NodeParam flipX = new(BindingType.Bool);
    public SplatScreenController.PlayMode playMode;

    /// <summary>The scene goes on when the last one of the sequence has begun.</summary>
    public NodeParam loopEnd = new(BindingType.Bool);
    public NodeParam playCount = new(BindingType.RandIntRange);

    /// <summary>Seconds.</summary>
    public NodeParam playTime = new(BindingType.RandFloatRange);

    /// <summary>Without a passage from what it did before.</summary>
    public bool dontMix;

    /// <summary>What its animation may tell. Each has an output.</summary>
    public List<string> outputEvents = [];
    public NodeParam animSfxEvent = new(BindingType.FMODEventRef);
    public string sfxBindingName = "";

    public override IReadOnlyList<string> GetOutputPorts =>
        ["done", .. outputEvents.Select(static text => $"Anim Event: {text}")];

    public override string WindowTitle => FormatWindowTitle(animObj.ToString());

    public string FormatWindowTitle(string objName)
    {
        var (verb, extent) = playMode switch
        {
            SplatScreenController.PlayMode.PlayOnce => (" plays ", " once"),
            SplatScreenController.PlayMode.PlayNTimes => (" loops ", $" for {playCount} times"),
            SplatScreenController.PlayMode.LoopForSeconds => (" loops ", $" for {playTime} sec"),
            SplatScreenController.PlayMode.StartLoopAndContinue => (" starts looping ", ""),
            _ => ("", ""),
        };
        var action = playMode == SplatScreenController.PlayMode.PlaySequence
            ? $" plays <color=white>{string.Join(", ", animNameSeq)}</color> at "
            : animName.isLocalValue && string.IsNullOrWhiteSpace(animName.localValue.stringValue) ? " sets "
            : $"{verb}{animName} at ";
        var side = flipX.isBoundValue ? $" (flipX:{flipX})"
            : flipX.localValue.boolValue ? " (<color=white>mirrored</color>)"
            : "";
        return $"splat screen: {objName}{action}{timeScale}x{extent}{side}";
    }

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeSplatScreenAnimNode(this);
}
