/*
 * Switches a place to a new state in two steps. SelectState shows it without hiding the old one,
 * and EndNowAndDelete selects it again, this time hiding the others. Frame takes the second step
 * once no streaming node is still waiting to load.
 */
namespace Marrowick.Game;

/// <summary>Shows the new state over the old one until its textures are loaded.</summary>
public sealed class GroupTransitionInstantOverlapped : GroupTransition
{
    private string m_NewState = "";
    private Action? m_OnComplete;

    public override void SelectState(string stateName, Action? onComplete, string changeSfx)
    {
        (m_NewState, m_OnComplete) = (stateName, onComplete);
        GroupSelector.InstantSelectState(SceneObject, stateName, changeSfx, hideOthers: false);
        GroupSelector.PlayFXForState(SceneObject, stateName);
    }

    public override void EndNowAndDelete()
    {
        GroupSelector.InstantSelectState(SceneObject, m_NewState, "", hideOthers: true);
        DeleteThen(m_OnComplete);
    }

    protected override void Frame()
    {
        // Nodes whose target is not Loaded are ignored, so a state without such nodes ends on the
        // first frame.
        if (!SceneObject.FindAllBelow<MapStreamingNode>().Exists(static node =>
            node.TargetState == MapStreamingNodeState.Loaded && node.State != MapStreamingNodeState.Loaded))
            EndNowAndDelete();
    }
}
