namespace Marrowick.Game;

/// <summary>Plays labels of an existing frame animation in town.</summary>
public sealed class FlashAnimControllerNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    /// <summary>Labels to play in order.</summary>
    public List<string> labelSeq = [];
    public float timeScale = 1;
    public LoopType loop;
    public NodeParam animSfxEvent = new(BindingType.FMODEventRef);
    public string sfxBindingName = "";

    public enum LoopType
    {
        None,

        /// <summary>Repeats the last label. No further node follows.</summary>
        LoopLast,

        /// <summary>Repeats the last label while the cutscene continues.</summary>
        LoopLastAndContinue,
    }

    public override string WindowTitle => $"FlashAnim {gameObjectParam.ToString().Replace(":AnimRTData", "")} plays "
        + $"<color=white>{string.Join(", ", labelSeq)}</color>"
        + (loop == LoopType.None ? "" : $" then <color=white>{loop}</color>");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeFlashAnimControllerNode(this);
}
