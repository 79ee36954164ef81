namespace Marrowick.Game;

/// <summary>Plays animations of a skeletal figure.</summary>
public sealed class SpineAnimNode : BaseNode
{
    /// <summary>Object that is or contains the figure.</summary>
    public NodeParam character = new(BindingType.GameObject);

    /// <summary>Empty to set only speed and direction.</summary>
    public NodeParam animName = new(BindingType.String);

    /// <summary>Used by <see cref="PlayMode.PlaySequence"/>.</summary>
    public List<string> animNameSeq = [];
    public NodeParam timeScale = new(BindingType.Float, 1);
    public NodeParam flipX = new(BindingType.Bool, false);
    public PlayMode playMode;

    /// <summary>Continues the cutscene when the last animation of the sequence starts.</summary>
    public NodeParam loopEnd = new(BindingType.Bool, false);
    public NodeParam playCount = new(BindingType.RandIntRange);

    /// <summary>Seconds.</summary>
    public NodeParam playTime = new(BindingType.RandFloatRange);

    /// <summary>Skips blending from the previous animation.</summary>
    public bool dontMix;

    /// <summary>Events raised by the animation. Each has an output.</summary>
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
