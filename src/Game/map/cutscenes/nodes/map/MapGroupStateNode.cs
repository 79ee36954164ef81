namespace Marrowick.Game;

/// <summary>
/// Changes the design of a place, either by letting the player choose, in town only, or in the player's record too.
/// </summary>
public sealed class MapGroupStateNode : BaseNode
{
    public const string kDefaultStateChangeSfx =
        "event:/sfx/map/common_cutscene/object_spawn_build_default_multi";

    public NodeParam mapGroupParam = new(BindingType.MapGroup);

    /// <summary>Lets the player choose the design.</summary>
    public bool useSelectionUI = true;
    public NodeParam mapStateParam = new(BindingType.MapState);

    /// <summary>Changes the town only, without informing the server.</summary>
    public bool clientChangeOnly;

    /// <summary>Restores the previous design when the cutscene ends. Requires the option above.</summary>
    public bool restoreOnExit;
    public GroupTransition.TransitionSpeed transitionStyle;
    public bool transitionStyleOverride;

    /// <summary>Empty for the default sound.</summary>
    public NodeParam stateChangeSfx = new(BindingType.FMODEventRef);

    /// <summary>Played when the change is complete.</summary>
    public NodeParam flourishSfx = new(BindingType.FMODEventRef);

    public override string WindowTitle => useSelectionUI
        ? $"Prompt for map group {mapGroupParam}"
        : $"Set map group {mapGroupParam} to {mapStateParam}"
            + (clientChangeOnly ? " (<color=white>Client Only!</color>)" : "");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeMapGroupStateNode(this);
}
