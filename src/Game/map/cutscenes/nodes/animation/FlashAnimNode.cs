namespace Marrowick.Game;

/// <summary>Puts a frame animation into the town and lets it play.</summary>
public sealed class FlashAnimNode : BaseNode
{
    public FlashAnimRTData? flashFile;

    /// <summary>Without that: bundle and asset, with ":" between them.</summary>
    public string flashFileAssetName = "";
    public NodeParam worldPositionParam = new(BindingType.Vector2);

    /// <summary>Nothing for the thing that plays the scene.</summary>
    public NodeParam parentObjectParam = new(BindingType.GameObject);

    /// <summary>The place is one within that.</summary>
    public bool positionIsLocalSpace;
    public NodeParam flipXParam = new(BindingType.Bool, false);
    public NodeParam scaleParam = new(BindingType.Float, 1);
    public NodeParam addSortingGroup = new(BindingType.Bool, true);
    public NodeParam sortingGroupOrder = new(BindingType.Int);

    /// <summary>One after the other.</summary>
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

        /// <summary>And nothing comes after it.</summary>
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
