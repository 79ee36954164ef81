namespace Marrowick.Game;

/// <summary>One thing that a scene wants to know from whoever plays it.</summary>
public sealed class CutsceneBinding
{
    public BindingType type;
    public string name = "";
    public BindingValue defaultValue = new();

    /// <summary>Without one it has to be handed over.</summary>
    public bool hasDefault => defaultValue.type == type;
}
