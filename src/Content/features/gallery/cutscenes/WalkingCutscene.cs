/*
 * Lets Milo run a short path, sends him back past its start, and then hangs three things on that
 * second walk: the event on arrival, a test of the walking grid, and a clean-up after one second.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class WalkingCutscene() : CutsceneSample("Walking")
{
    private const string Milo = "milo";

    public override void Write(GraphStep start, SampleThings things)
    {
        var milo = Param.From(Milo);
        // He is warped to the first point and runs 40 to the right on the map, from x 690 to 730.
        // The next walk takes him 70 to the left, to 660.
        var there = start.Then(new CharacterInitNode { charactersToFind = [things.Person(Milo)] })
            .Then(new CharacterPathFollowNode
            {
                character = milo, warpToStart = true, warpFacing = CharacterPathFollowNode.Facing.Right,
                pathPoints = [Town.ToWorld(new(690, 820)), Town.ToWorld(new(730, 820))], isRunning = true,
            });
        var back = there.Then(new CharacterPathToNode
        {
            character = milo, targetPositionParam = Param.Of(Town.ToWorld(new(660, 820))),
        });
        back.On("Pathfollow Completed").Then(new TriggerEventNode { eventNameParam = Param.From("call") });
        // The spot is spawned only through "Weight: Less", before Milo queues for it.
        back.Then(new PathingGridTestNode { testPositionParam = Param.Of(Town.ToWorld(new(690, 820))), testWeightIdx = 7 })
            .On("Weight: Less").Then(Spawn(things.Spot, "spot"))
            .Then(new QueueForHardpointNode { character = milo, nextHardpoint = Param.From("spot") });
        // Runs apart from the grid test, so there may be no spot to delete, which okIfNotFound
        // allows for.
        new GraphStep(start.Graph, back.Node).Wait(1)
            .Then(new FindGameObjectNode { gameObjectName = Param.Of("spot"), okIfNotFound = true, bindingName = "taken" })
            .Then(new DeleteNode { gameObjectParam = Param.From("taken") });
    }
}
