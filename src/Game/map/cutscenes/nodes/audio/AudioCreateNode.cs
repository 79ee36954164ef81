namespace Marrowick.Game;

/// <summary>Starts a sound. It fades out if it is still playing when the cutscene ends.</summary>
public sealed class AudioCreateNode : BaseNode
{
    public NodeParam soundParam = new(BindingType.FMODEventRef);

    /// <summary>Object from which the sound comes.</summary>
    public NodeParam attachTo = new(BindingType.GameObject);
    public string bindingName = "";

    public override string WindowTitle
    {
        get
        {
            var sound = soundParam.isBoundValue
                ? soundParam.runtimeBindingName
                : soundParam.localValue.fmodEventRefValue.Split('/')[^1];
            var isNowhere = attachTo.isLocalValue && attachTo.localValue.gameObjectValue == null;
            return $"Start Audio: <color=white>{sound}</color>"
                + (bindingName.Length > 0 ? $" as <color=cyan>{bindingName}</color>" : "")
                + (isNowhere ? "" : $" at {attachTo}");
        }
    }

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeAudioCreateNode(this);
}
