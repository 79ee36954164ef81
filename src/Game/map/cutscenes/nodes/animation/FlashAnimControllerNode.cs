namespace Marrowick.Game;

/// <summary>Lets a frame animation in town play something.</summary>
public sealed class FlashAnimControllerNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);

    /// <summary>One after the other.</summary>
    public List<string> labelSeq = [];
    public float timeScale = 1;
    public LoopType loop;
    public NodeParam animSfxEvent = new(BindingType.FMODEventRef);
    public string sfxBindingName = "";

    public enum LoopType
    {
        None,

        /// <summary>And nothing comes after it.</summary>
        LoopLast,

        /// <summary>While the scene goes on.</summary>
        LoopLastAndContinue,
    }

    public override string WindowTitle => $"FlashAnim {gameObjectParam.ToString().Replace(":AnimRTData", "")} plays "
        + $"<color=white>{string.Join(", ", labelSeq)}</color>"
        + (loop == LoopType.None ? "" : $" then <color=white>{loop}</color>");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeFlashAnimControllerNode(this);
}
