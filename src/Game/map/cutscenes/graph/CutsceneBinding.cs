namespace Marrowick.Game;

/// <summary>Input value that a cutscene expects from its caller.</summary>
public sealed class CutsceneBinding
{
    public BindingType type;
    public string name = "";
    public BindingValue defaultValue = new();

    /// <summary>False when the caller must provide the value.</summary>
    public bool hasDefault => defaultValue.type == type;
}
