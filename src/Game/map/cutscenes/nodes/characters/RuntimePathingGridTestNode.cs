/*
 * Compares the weight of one pathing grid cell with a test value and fires the outputs that match.
 * Finish is called before these outputs, and its result is returned at the end.
 */
namespace Marrowick.Game;

public sealed class RuntimePathingGridTestNode(PathingGridTestNode node) : RuntimeBaseNode<PathingGridTestNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var result = Finish(runtimeMapCutscene);
        var pathfinder = MapPathfinder.Instance;
        var grid = pathfinder == null ? null : pathfinder.PathingGrid;
        // A missing position, grid, node or chunk leads to the no-data output alone.
        if (runtimeMapCutscene.ReadOrNull(Node.testPositionParam) is not { } place || grid == null
            || grid.FindNode(place.vector2Value) is not { chunk: { } chunk, position: var cell })
        {
            runtimeMapCutscene.FireOutput(this, PathingGridTestNode.kOutputNoData);
            return result;
        }
        var weight = chunk.GetLayerWeightIdx(Node.pathingLayer, cell.X, cell.Y);
        // Outputs can overlap. With a test value of 3, weight 3 fires less-or-equal and then
        // equal, weight 2 only less-or-equal, and weight 4 only greater.
        if (weight <= Node.testWeightIdx)
            runtimeMapCutscene.FireOutput(this, PathingGridTestNode.kOutputLessThanOrEqual);
        if (weight == Node.testWeightIdx)
            runtimeMapCutscene.FireOutput(this, PathingGridTestNode.kOutputEqual);
        if (weight > Node.testWeightIdx)
            runtimeMapCutscene.FireOutput(this, PathingGridTestNode.kOutputGreaterThan);
        return result;
    }
}
