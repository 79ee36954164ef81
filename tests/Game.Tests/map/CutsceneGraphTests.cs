/*
 * Runs small cut-scene graphs frame by frame and checks when nodes begin, how scenes end and how
 * their values are passed on. Add and Connect build the graph, Play starts it, and Finish steps it
 * until it is no longer playing. Probe nodes write the current frame and their name into m_Seen
 * and register a cleanup that raises m_Cleanups. The later tests cover parameters, calculating
 * nodes and weighted choices, some of them without running a graph.
 */
using System.Numerics;

namespace Marrowick.Game.Tests;

/// <summary>Tests the order in which cut-scene nodes run.</summary>
public sealed class CutsceneGraphTests : GameTest
{
    private readonly MapCutscene m_Graph = new() { Name = "scene" };
    private readonly List<string> m_Seen = [];
    /// <summary>
    /// Goes up when a cleanup runs, not when it is registered, so it equals the number of node
    /// starts only if each cleanup ran exactly once.
    /// </summary>
    private int m_Cleanups;
    /// <summary>
    /// Set by Finish alone; it stays 0 while a test calls Step itself.
    /// </summary>
    private int m_Frame;

    [Fact]
    public void What_is_set_off_begins_in_the_next_frame_and_a_busy_node_begins_once_more()
    {
        var start = Add(new StartNode { disablePlayerMapInput = false, hideHUD = false });
        var slow = Add(new ProbeNode { name = "slow", frames = 4 }, start);
        var quick = Add(new ProbeNode { name = "quick" }, start);
        // Three calls reach the slow node while it is running.
        for (var i = 0; i < 3; i++)
            Connect(quick, slow);

        var run = Play();
        Assert.Equal(RuntimeMapCutscene.RunState.Complete, Finish(run));

        // Start ends in frame 1, so both probes begin in 2. Slow is busy in frames 2 to 5 and ends
        // in 6, and the three calls from quick merge into one new start in 7.
        Assert.Equal(["2 slow", "2 quick", "7 slow"], m_Seen);
        // On a finished scene Play and Stop must do nothing: the state stays Complete and the
        // three cleanups do not run again.
        run.Play(null);
        run.Stop();
        Assert.Equal((RuntimeMapCutscene.RunState.Complete, 3), (run.runState, m_Cleanups));
    }

    /// <summary>
    /// The shorter probe begins in frame 2 and ends in 3, the join runs in 4 and the end in 5. The
    /// longer one ends in 5, which puts the end in 7. OR lets both through, AND only the later one.
    /// </summary>
    [Theory]
    [InlineData(BooleanLogicNode.Type.AND, "7 end")]
    [InlineData(BooleanLogicNode.Type.OR, "5 end", "7 end")]
    public void A_join_waits_for_all_or_for_any(BooleanLogicNode.Type type, params string[] ends)
    {
        var start = Add(new StartNode { disablePlayerMapInput = false, hideHUD = false });
        var join = Add(new BooleanLogicNode { type = type });
        Connect(Add(new ProbeNode { name = "", frames = 1 }, start), join);
        Connect(Add(new ProbeNode { name = "", frames = 3 }, start), join, input: 1);
        Add(new ProbeNode { name = "end" }, join);

        Finish(Play());

        Assert.Equal(ends, m_Seen.Where(static seen => seen.EndsWith("end", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData("fault", "Aborting cutscene 'scene' at 'bad'")]
    [InlineData("abort", null)]
    [InlineData("stop", null)]
    [InlineData("circle", "it goes round in circles")]
    [InlineData("missing", "Required binding [who] in [scene]")]
    public void However_a_scene_fails_it_puts_all_right_once_and_says_so_once(string how, string? message)
    {
        var start = Add(new StartNode { disablePlayerMapInput = false, hideHUD = false });
        // Nine frames keep this node busy while the other fails, so the cleanup of a running node
        // is covered as well.
        Add(new ProbeNode { name = "good", frames = how == "circle" ? 0 : 9 }, start);
        var bad = Add(new ProbeNode { name = "bad", how = how }, start);
        if (how == "circle")
            Connect(bad, bad);
        // The binding is declared, but the nested node below passes a parameter without a value
        // for it.
        if (how == "missing")
            m_Graph.bindings.Add(new CutsceneBinding { type = BindingType.GameObject, name = "who" });
        if (message is not null)
            ExpectError(message);
        // Nested cut-scenes must be notified too.
        var outer = new MapCutscene { Name = "outer" };
        var first = new StartNode { disablePlayerMapInput = false, hideHUD = false };
        var nested = new NestedCutsceneNode { nestedCutscene = m_Graph };
        if (how == "missing")
        {
            nested.nestedCutsceneBindingNames = ["who"];
            nested.nestedCutsceneBindingTypes = [BindingType.GameObject];
            nested.nestedCutsceneBindingParams = [new NodeParam { _type = BindingType.GameObject }];
        }
        nested.connections.Add(new Connection { inputNode = nested, outputNode = first });
        outer.nodes.AddRange([first, nested]);

        var run = new RuntimeMapCutscene(outer, null);
        run.Play(null);
        // Five steps are enough for both probes inside the nested scene to begin before Stop is
        // called.
        for (var frame = 0; frame < 5; frame++)
            run.Step();
        if (how == "stop")
            run.Stop();

        Assert.Equal(RuntimeMapCutscene.RunState.UserCancel, Finish(run));
        // A missing binding fails before any probe begins, hence 0. In a circle "good" begins once
        // and "bad" 1000 times before the scene is given up, which makes 1001. In the other cases
        // each probe began once.
        Assert.Equal(how switch { "missing" => 0, "circle" => 1001, _ => 2 }, m_Cleanups);
    }

    [Fact]
    public void Settings_are_values_of_their_own_or_what_the_scene_knows_by_a_name()
    {
        var bindings = new List<RuntimeBinding>
        {
            new("a", new BindingValue("first")), new("a", new BindingValue("second")),
        };
        var bound = new NodeParam { _type = BindingType.MapGroup, runtimeBindingName = "a" };
        var local = new NodeParam(BindingType.Float, 2) { runtimeBindingName = "a" };
        var other = new NodeParam { _type = BindingType.Bool, localValue = new BindingValue(1f) };

        // When two bindings share a name, the first one counts.
        Assert.Equal("first", bound.GetRuntimeNodeParam(bindings, false)?.value?.stringValue);
        // A value of its own wins over the binding name that is also set.
        Assert.Equal(2, local.GetRuntimeNodeParam(bindings, false)?.value?.floatValue);
        Assert.Null(other.GetRuntimeNodeParam(bindings, false));
        Assert.False(BindingValue.Of(BindingType.Bool, 2).boolValue);
        // Whole-number ranges print without their upper end, so 1 to 4 excludes 4, while float
        // ranges include it. Equal ends shrink to a single number.
        Assert.Equal(
            ["3", "[1 - 4)", "[1 - 4]", "1.00, 2.50", "<color=yellow>a</color>"],
            [
                BindingValue.Of(BindingType.RandIntRange, 3, 3).ToString(),
                BindingValue.Of(BindingType.RandIntRange, 1, 4).ToString(),
                BindingValue.Of(BindingType.RandFloatRange, new Vector3(1, 4, 0)).ToString(),
                new BindingValue(1, 2.5f).ToString(),
                bound.ToString(),
            ]);
    }

    [Fact]
    public void A_scene_calculates_and_writes_into_what_it_was_given()
    {
        m_Graph.bindings.Add(new CutsceneBinding { type = BindingType.Vector2, name = "place" });
        var start = Add(new StartNode { disablePlayerMapInput = false, hideHUD = false });
        var change = Add(
            new MathVec2FloatOpNode
            {
                operation = MathVec2FloatOpNode.Operation.Divide, mask = MathVec2FloatOpNode.Mask.X,
                vec2Param = From("place", BindingType.Vector2), floatParam = new(BindingType.Float, 2),
                outputBindingName = "place",
            },
            start);
        // Runs after the division, so it sees the changed place: 2 * 1 + 6 * 2 = 14. With the
        // initial (4, 6) it would give 16.
        Add(
            new MathVec2Vec2OpNode
            {
                operation = MathVec2Vec2OpNode.Operation.DotProduct, arg1Param = From("place", BindingType.Vector2),
                arg2Param = new(BindingType.Vector2, 1, 2), outputBindingName = "product",
            },
            change);
        var given = new RuntimeBinding("place", new BindingValue(4, 6));

        var run = new RuntimeMapCutscene(m_Graph, null);
        run.Play([given]);
        Finish(run);

        // The mask limits the division to X, turning (4, 6) into (2, 6), and the result is written
        // into the very binding that the caller passed in.
        Assert.Equal(new Vector2(2, 6), given.value!.vector2Value);
        // No binding named "product" was declared; writing the output creates it.
        Assert.Equal(14, run.runtimeBindings.Single(static known => known.name == "product").value!.floatValue);
    }

    [Fact]
    public void A_choice_that_decays_to_nothing_is_not_made_again()
    {
        // With a decay of 0 a drawn choice loses all its weight, so two draws give both indices in
        // either order.
        var weights = new DecayingWeights([1, 1], decay: 0);

        Assert.Equal([0, 1], new[] { weights.Draw(), weights.Draw() }.Order());
        // The predicate restricts the draw to index 1; with nothing to choose from the result is
        // -1.
        Assert.Equal(1, new DecayingWeights([1, 1], decay: 1).Draw(static choice => choice == 1));
        Assert.Equal(-1, new DecayingWeights([], decay: 1).Draw());
    }

    private static NodeParam From(string binding, BindingType type) =>
        new() { _type = type, runtimeBindingName = binding };

    /// <summary>
    /// A probe needs its link to the test before the scene is played, because it writes its records
    /// there.
    /// </summary>
    private T Add<T>(T node, BaseNode? before = null) where T : BaseNode
    {
        m_Graph.nodes.Add(node);
        if (node is ProbeNode probe)
            probe.Test = this;
        if (before is not null)
            Connect(before, node);
        return node;
    }

    /// <summary>
    /// Connections are stored on the node that is set off, not on the one that sets it off.
    /// </summary>
    private static void Connect(BaseNode from, BaseNode to, int input = 0) =>
        to.connections.Add(new Connection { inputNode = to, inputIdx = input, outputNode = from });

    private RuntimeMapCutscene Play()
    {
        var run = new RuntimeMapCutscene(m_Graph, null);
        run.Play(null);
        return run;
    }

    private RuntimeMapCutscene.RunState Finish(RuntimeMapCutscene run)
    {
        // The first Step runs as frame 1. The limit makes a scene that never ends fail an
        // assertion instead of hanging the test.
        for (m_Frame = 1; m_Frame < 5000 && run.runState == RuntimeMapCutscene.RunState.Playing; m_Frame++)
            run.Step();
        return run.runState;
    }

    /// <summary>Records the frame in which it begins, and ends after a number of frames.</summary>
    private sealed class ProbeNode : BaseNode
    {
        public int frames;
        public string how = "";

        public CutsceneGraphTests Test { get; set; } = null!;

        public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeProbeNode(this);
    }

    private sealed class RuntimeProbeNode(ProbeNode node) : RuntimeBaseNode<ProbeNode>(node)
    {
        private int m_Left;

        public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
        {
            base.OnActivate(runtimeMapCutscene);
            // Set afresh at each start, so a node that begins again runs for its full length.
            m_Left = Node.frames;
            Node.Test.m_Seen.Add($"{Node.Test.m_Frame} {Node.name}");
            runtimeMapCutscene.AddCleanupAction(() => Node.Test.m_Cleanups++);
        }

        public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
        {
            if (Node.how == "fault")
                throw new InvalidOperationException("a fault");
            if (Node.how == "abort")
                return NodeStepResult.RequestScriptAbort;
            if (Node.how == "stop")
                return NodeStepResult.Busy;
            // With frames = n the node is busy for n steps and ends in the one after, so 0 ends it
            // in the very frame in which it begins. Finish is the inherited node method here, not
            // the helper of the test class.
            return m_Left-- > 0 ? NodeStepResult.Busy : Finish(runtimeMapCutscene);
        }
    }
}
