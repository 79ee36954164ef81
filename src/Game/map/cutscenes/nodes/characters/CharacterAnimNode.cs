/*
 * Describes how a character plays one animation or a sequence, with optional sound, facing and
 * event outputs. The play mode decides which of the other settings count: playCount, playTime or
 * animNameSeq. RuntimeCharacterAnimNode reads these settings when the node is activated, while the
 * title methods here only turn them into text.
 */
namespace Marrowick.Game;

/// <summary>Plays animations of a character in place of walking and idling.</summary>
public sealed class CharacterAnimNode : BaseNode
{
    public NodeParam character = new(BindingType.GameObject);
    public NodeParam animName = new(BindingType.String);

    /// <summary>Used by <see cref="PlayMode.PlaySequence"/>.</summary>
    public List<string> animNameSeq = [];

    /// <summary>Suppresses the error for a missing animation.</summary>
    public bool silentFail;
    public NodeParam timeScale = new(BindingType.Float, 1);
    public Facing playFacing;
    public PlayMode playMode;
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
    public NodeParam animSfxEvent = new(BindingType.FMODEventRef);
    public string sfxBindingName = "";

    public enum Facing
    {
        Unchanged = 0,
        Left = 1,
        Right = 2,
    }

    public enum PlayMode
    {
        PlayOnce = 0,
        PlayNTimes = 1,
        LoopForSeconds = 2,
        StartLoopAndContinue = 3,
        PlaySequence = 4,
    }

    /// <summary>
    /// The fixed output comes first, so the events follow from index 1 in list order. With one
    /// event "step", index 0 is "done" and index 1 is "Anim Event: step".
    /// </summary>
    public override IReadOnlyList<string> GetOutputPorts =>
        ["done", .. outputEvents.Select(static text => $"Anim Event: {text}")];

    public override string WindowTitle => FormatWindowTitle(character.ToString());

    /// <summary>
    /// Takes the name as an argument, so a caller can title the node with something other than its
    /// character parameter.
    /// </summary>
    public string FormatWindowTitle(string objName)
    {
        var verb = playMode switch
        {
            PlayMode.PlayOnce or PlayMode.PlaySequence => " plays ",
            PlayMode.PlayNTimes or PlayMode.LoopForSeconds => " loops ",
            PlayMode.StartLoopAndContinue => " starts looping ",
            _ => "",
        };
        // A blank local name means there is no animation to show, so the title mentions just the
        // speed. A bound name is shown, since its value is not known here. For "Ann", a blank
        // name, PlayOnce and a time scale printed as 1, the result is "Ann sets 1x once".
        var action = animName.isLocalValue && string.IsNullOrWhiteSpace(animName.localValue.stringValue)
            ? " sets "
            : $"{verb}{animName} at ";
        var extent = playMode switch
        {
            PlayMode.PlayOnce or PlayMode.PlaySequence => " once",
            PlayMode.PlayNTimes => $" for {playCount} times",
            PlayMode.LoopForSeconds => $" for {playTime} sec",
            _ => "",
        };
        var side = playFacing == Facing.Unchanged
            ? ""
            : $" facing <color=white>{(playFacing == Facing.Left ? "left" : "right")}</color>";
        return $"{objName}{action}{timeScale}x{extent}{side}";
    }

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeCharacterAnimNode(this);
}
