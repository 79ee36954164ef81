namespace Marrowick.Game;

/// <summary>
/// Gives a place another look: the player chooses it, or only the town shows it, or the player's record gets it.
/// </summary>
public sealed class MapGroupStateNode : BaseNode
{
    public const string kDefaultStateChangeSfx =
        "event:/sfx/map/common_cutscene/object_spawn_build_default_multi";

    public NodeParam mapGroupParam = new(BindingType.MapGroup);

    /// <summary>The player chooses.</summary>
    public bool useSelectionUI = true;
    public NodeParam mapStateParam = new(BindingType.MapState);

    /// <summary>The server hears nothing of it.</summary>
    public bool clientChangeOnly;

    /// <summary>With that: when the scene ends, the earlier look comes back.</summary>
    public bool restoreOnExit;
    public GroupTransition.TransitionSpeed transitionStyle;
    public bool transitionStyleOverride;

    /// <summary>Empty for the usual sound.</summary>
    public NodeParam stateChangeSfx = new(BindingType.FMODEventRef);

    /// <summary>When it is done.</summary>
    public NodeParam flourishSfx = new(BindingType.FMODEventRef);

    public override string WindowTitle => useSelectionUI
        ? $"Prompt for map group {mapGroupParam}"
        : $"Set map group {mapGroupParam} to {mapStateParam}"
            + (clientChangeOnly ? " (<color=white>Client Only!</color>)" : "");

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeMapGroupStateNode(this);
}
