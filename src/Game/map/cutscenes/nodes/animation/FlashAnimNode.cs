namespace Marrowick.Game;

/// <summary>Adds a frame animation to the town and plays it.</summary>
public sealed class FlashAnimNode : BaseNode
{
    public FlashAnimRTData? flashFile;

    /// <summary>"bundle:asset", used when no file is set directly.</summary>
    public string flashFileAssetName = "";
    public NodeParam worldPositionParam = new(BindingType.Vector2);

    /// <summary>Unset for the object that plays the cutscene.</summary>
    public NodeParam parentObjectParam = new(BindingType.GameObject);

    /// <summary>Position relative to the parent.</summary>
    public bool positionIsLocalSpace;
    public NodeParam flipXParam = new(BindingType.Bool, false);
    public NodeParam scaleParam = new(BindingType.Float, 1);
    public NodeParam addSortingGroup = new(BindingType.Bool, true);
    public NodeParam sortingGroupOrder = new(BindingType.Int);

    /// <summary>Labels to play in order.</summary>
    public List<string> labelSeq = [];
    public float timeScale = 1;
    public LoopType loop;
    public string bindingName = "";
    public bool deleteWhenDone = true;
    public NodeParam animSfxEvent = new(BindingType.FMODEventRef);
    public string sfxBindingName = "";

    public enum LoopType
    {
        None,

        /// <summary>Repeats the last label. No further node follows.</summary>
        LoopLast,
    }

    public override string WindowTitle
    {
        get
        {
            var file = flashFile == null ? flashFileAssetName : flashFile.Name.Replace(":AnimRTData", "");
            return $"Flash Anim: <color=white>{file}</color>"
                + (bindingName.Length > 0 ? $" as <color=cyan>{bindingName}</color>" : "")
                + $" at [{worldPositionParam}]";
        }
    }

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeFlashAnimNode(this);
}
