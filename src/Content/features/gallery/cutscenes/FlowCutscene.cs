/*
 * Leads the start through a fixed branch, a random choice, a branch on a map group's state and one
 * on a quest, and ends by raising the scene's "call" event. The two random ways wait for different
 * times and meet again in an OR node.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class FlowCutscene() : CutsceneSample("Branches")
{
    public override void Write(GraphStep start, SampleThings things)
    {
        start.Graph.Note(new EventHandlerNode { eventName = "call" });
        var chosen = start.Then(new CommentNode { commentString = "All ways lead to the end" })
            .Then(new BoolBranchNode { branchCondition = Param.Of(true) });
        var dice = new RandomChoiceNode { weights = [1, 1], decay = 0 };
        chosen.On("true").Then(dice);
        var any = new BooleanLogicNode { type = BooleanLogicNode.Type.OR };
        // The dice is a bare node, so a new step wraps it to reach its outputs. Each way enters
        // its own input of the OR node, and either one is enough to go on.
        new GraphStep(start.Graph, dice).On("Choice 1").Wait(0.2f).Then(any, 0);
        new GraphStep(start.Graph, dice).On("Choice 2").Wait(0.1f, 0.3f).Then(any, 1);

        var place = new GraphStep(start.Graph, any).Then(new GroupSelectorBranchNode
        {
            mapGroupParam = Param.Of("diner_terrace"), states = ["coral", GroupSelector.ConstructionName],
        });
        var quest = place.Then(new QuestStateBranchNode { questLookupParam = Param.Of("q706") });
        quest.Then(new QuestStateOverrideNode { questLookupParam = Param.Of("q706"), refreshCharacterSpawns = true });
        start.Graph.Join([place, quest.On("Quest Not")])
            .Then(new TriggerEventNode { eventNameParam = Param.From("call") });
    }
}
