/*
 * Sends a character to a target position if an acceptable path exists, and reports failure, start
 * and success on separate outputs. OnActivate asks FindPath for the route and starts the walk;
 * OnStep stays busy until the arrival callback sets m_IsDone.
 */
using System.Numerics;

namespace Marrowick.Game;

public sealed class RuntimeCharacterPathToNode(CharacterPathToNode node) : RuntimeBaseNode<CharacterPathToNode>(node)
{
    private MapCharacter? m_Character;
    private bool m_IsDone = true;
    private bool m_HasWalked;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        // Done without having walked is the state for failure, so OnStep then finishes without
        // firing success.
        base.OnActivate(runtimeMapCutscene);
        (m_IsDone, m_HasWalked) = (true, false);
        m_Character = NodeCharacter.Read(runtimeMapCutscene, Node.character);
        if (m_Character == null || FindPath(runtimeMapCutscene, m_Character) is not { } path)
        {
            runtimeMapCutscene.FireOutput(this, CharacterPathToNode.kOutputFail);
            return;
        }
        // The flags are set before FollowPath, because resetting them afterwards would erase an
        // arrival reported during the call.
        m_Character.ClearOverrideAnimation();
        (m_IsDone, m_HasWalked) = (false, true);
        m_Character.FollowPath(path, fastForwardIfOffscreen: false, () => m_IsDone = true);
        runtimeMapCutscene.FireOutput(this, CharacterPathToNode.kOutputStarted);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (!m_IsDone && m_Character != null)
            return NodeStepResult.Busy;
        if (m_HasWalked)
            runtimeMapCutscene.FireOutput(this, CharacterPathToNode.kOutputSuccess);
        return Finish(runtimeMapCutscene);
    }

    /// <returns>Null when the path is too long or too far off the direct line.</returns>
    private List<Vector2>? FindPath(RuntimeMapCutscene run, MapCharacter walker)
    {
        var pathfinder = MapPathfinder.Instance;
        if (pathfinder == null || run.ReadOrNull(Node.targetPositionParam) is not { } wish)
            return null;
        var place = walker.Transform.Position;
        var (source, target) = (new Vector2(place.X, place.Y), wish.vector2Value);
        var path = pathfinder.FindPath(walker.pathingLayer, source, target);
        if (path.Count == 0)
            return null;

        // The margin widens the box around source and target on both axes. From (0,0) to (10,4)
        // with margin 2, points must lie from (-2,-2) up to but not including (12,6).
        var margin = new Vector2(run.ReadOrNull(Node.boundingBoxSizeThresholdParam)?.floatValue ?? 0);
        var (min, max) = (Vector2.Min(source, target) - margin, Vector2.Max(source, target) + margin);
        if (path.Exists(point => point.X < min.X || point.Y < min.Y || point.X >= max.X || point.Y >= max.Y))
            return null;
        // Sums the distances between neighbouring points. With a direct distance of 10 and a share
        // of 1.5, a path of 15 is accepted and one of 16 is refused.
        var length = path.Zip(path.Skip(1), Vector2.Distance).Sum();
        var share = run.ReadOrNull(Node.distancePercentThresholdParam)?.floatValue ?? 0;
        return length > Vector2.Distance(source, target) * share ? null : path;
    }
}
