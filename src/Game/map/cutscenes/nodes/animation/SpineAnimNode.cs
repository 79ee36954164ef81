namespace Marrowick.Game;

/// <summary>Lets a figure with bones play something.</summary>
public sealed class SpineAnimNode : BaseNode
{
    /// <summary>It, or something below it, is the figure.</summary>
    public NodeParam character = new(BindingType.GameObject);

    /// <summary>Blank only sets speed and side.</summary>
    public NodeParam animName = new(BindingType.String);

    /// <summary>For <see cref="PlayMode.PlaySequence"/>.</summary>
    public List<string> animNameSeq = [];
    public NodeParam timeScale = new(BindingType.Float, 1);
    public NodeParam flipX = new(BindingType.Bool, false);
    public PlayMode playMode;

    /// <summary>The scene goes on when the last one of the sequence has begun.</summary>
    public NodeParam loopEnd = new(BindingType.Bool, false);
    public NodeParam playCount = new(BindingType.RandIntRange);

    /// <summary>Seconds.</summary>
    public NodeParam playTime = new(BindingType.RandFloatRange);

    /// <summary>Without a passage from what it did before.</summary>
    public bool dontMix;

    /// <summary>What its animation may tell. Each has an output.</summary>
    public string[] outputEvents = [];
    public NodeParam animSfxEvent = new(BindingType.FMODEventRef);
    public string sfxBindingName = "";

    public enum PlayMode
    {
        PlayOnce,
        PlayNTimes,
        LoopForSeconds,
        StartLoopAndContinue,
        PlaySequence,
    }

    public override IReadOnlyList<string> GetOutputPorts =>
        ["done", .. outputEvents.Select(static text => $"Anim Event: {text}")];

    public override string WindowTitle => FormatWindowTitle(character.ToString());

    public string FormatWindowTitle(string objName)
    {
        var (verb, extent) = playMode switch
        {
            PlayMode.PlayOnce => ("plays", " once"),
            PlayMode.PlayNTimes => ("loops", $" for {playCount} times"),
            PlayMode.LoopForSeconds => ("loops", $" for {playTime} sec"),
            PlayMode.StartLoopAndContinue => ("starts looping", ""),
            _ => ("plays", ""),
        };
        var action = playMode == PlayMode.PlaySequence
            ? $" plays <color=white>{string.Join(", ", animNameSeq)}</color> at "
            : animName.isLocalValue && string.IsNullOrWhiteSpace(animName.localValue.stringValue) ? " sets "
            : $" {verb} {animName} at ";
        var side = flipX.isBoundValue ? $" (flipX:{flipX})"
            : flipX.localValue.boolValue ? " (<color=white>mirrored</color>)"
            : "";
        return $"{objName}{action}{timeScale}x{extent}{side}";
    }

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeSpineAnimNode(this);
}
