/*
 * Passes a tap to the TapReaction components on the same object, chained ones included, and
 * consumes it only if they could all start. Filter context and type come from authored fields
 * instead of the fixed values in MapTap. When started, it logs an error if a MapGroupButton on the
 * object or its parent makes it superfluous.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Starts the reactions on its object when tapped, and nothing else.</summary>
public sealed class MapTapReactionButton : MapTap
{
    [Authored] internal MapInputFilterContext inputContext = MapInputFilterContext.Default;
    [Authored] internal MapInputFilterType inputType = MapInputFilterType.IdleWorld;

    public override MapInputFilterContext InputFilterContext => inputContext;

    public override MapInputFilterType InputFilterType => inputType;

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap)
            return false;
        var reactions = SceneObject.GetComponents<TapReaction>();
        // Also adds the chained reactions to the list, so the set that is started is the one that
        // was checked.
        if (!TapReaction.CouldStartReactions(reactions))
            return false;
        TapReaction.StartReactions(reactions, hitPt);
        return true;
    }

    protected override void Started()
    {
        // The base method fills enableConditions, which would otherwise stay null.
        base.Started();
        const string remedy = "remove the MapTapReactionButton here: ";
        if (GetComponent<MapGroupButton>() != null)
            Warn("You don't need both MapGroupButton and MapTapReactionButton, " + remedy);
        var parent = SceneObject.Parent;
        if (parent != null && parent.GetComponent<MapGroupButton>() != null)
            Warn("You don't need MapTapReactionButton on the child of a MapGroupButton, " + remedy);
    }

    private void Warn(string problem) =>
        DebugUtils.LogError(problem + SceneObject.Name, maxRepetitions: 1, context: SceneObject);
}
