/*
 * Holds the settings of a fade and builds the node's title; RuntimeFadeInOutNode reads the
 * parameters when it is activated.
 */
namespace Marrowick.Game;

/// <summary>Fades an object in or out.</summary>
public sealed class FadeInOutNode : BaseNode
{
    public NodeParam gameObjectParam = new(BindingType.GameObject);
    public NodeParam fadeIn = new(BindingType.Bool);

    /// <summary>Stops at half transparency.</summary>
    public NodeParam halfTransparent = new(BindingType.Bool);
    public NodeParam includeChildren = new(BindingType.Bool);

    /// <summary>Seconds.</summary>
    public NodeParam time = new(BindingType.Float, 1);
    /// <summary>
    /// When true, the time isn't read.
    /// </summary>
    public NodeParam instantChange = new(BindingType.Bool);
    public NodeParam sfxEvent = new(BindingType.FMODEventRef);
    public string sfxBindingName = "";

    /// <summary>
    /// A bound value isn't known before the cutscene runs, so the title shows the binding instead
    /// of In or Out.
    /// </summary>
    public override string WindowTitle => (fadeIn.isBoundValue
        ? $"fadein:{fadeIn}"
        : $"Fade <color=white>{(fadeIn.localValue.boolValue ? "In " : "Out ")}</color>") + gameObjectParam;

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeFadeInOutNode(this);
}
