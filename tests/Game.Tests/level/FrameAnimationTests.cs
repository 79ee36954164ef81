/*
 * Checks playback of frame animations in the world and on a canvas, from single labels to
 * sequences and queues. Add builds a player on the shared m_Data and writes its events to
 * m_Notices, so a test can compare both the frame shown and the order of events. Labels are ranges
 * of frames with both ends included, and m_Data lasts a quarter of a second per frame. Steps are a
 * thirtieth of a second, so wave with its two frames takes 15 steps.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class FrameAnimationTests : GameTest
{
    /// <summary>Four frames a second; frame n is n + 1 wide.</summary>
    private readonly FlashAnimRTData m_Data = new()
    {
        FrameRate = 4,
        TimePerFrame = 0.25f,
        Meshes = [.. Enumerable.Range(1, 20).Select(width => Mesh.Rectangle(width, 1, Colour.White))],
        LabelNames = ["blink", "five", "idle", "wave"],
        Labels = [new(19, 19), new(3, 7), new(10, 13), new(0, 1)],
    };

    /// <summary>
    /// Gathers the events of each player made by Add, in the order they occur. It does not tell
    /// which player sent them.
    /// </summary>
    private readonly List<string> m_Notices = [];

    [Fact]
    public void A_slow_game_skips_frames_and_keeps_the_time_that_is_left()
    {
        var player = Add();
        // One step now lasts 0.875 seconds, which is three frames of 0.25 with 0.125 left over.
        // The label begins at frame 3, so frame 6 is shown.
        player.TimeScale = 0.875f * 30;
        player.Play("five", false);
        Step();
        Assert.Equal(6, Shown(player));
        Assert.Equal(0.125, player.CurrentFrameTime, 3);
        // These steps go far past the end, and the picture must stop at frame 7, the last of the
        // label.
        Step(3);

        Assert.Equal((7, true), (Shown(player), player.IsEnded));
        Assert.Equal(["started five", "ended five", "final five"], m_Notices);
    }

    /// <summary>
    /// The label idle has four frames, 10 to 13. Going 2 + 7 = 9 frames leaves 1 after two rounds,
    /// so frame 11 is shown. A negative number of frames is ignored: after 1 and -3 the player
    /// still stands at 11.
    /// </summary>
    [Theory]
    [InlineData("idle", 2, 7, 11)]
    [InlineData("idle", 2, 4, 12)]
    [InlineData("idle", 3, 1, 10)]
    [InlineData("blink", 0, 1, 19)]
    [InlineData("idle", 1, -3, 11)]
    public void A_loop_comes_round(string label, int frames, int more, int shown)
    {
        var player = Add();
        player.Play(label);
        player.AdvanceNumFrames(frames);
        player.AdvanceNumFrames(more);

        Assert.Equal((shown, true), (Shown(player), player.IsPlaying));
        // Coming round is not an end, so there is no ended notice.
        Assert.Equal([$"started {label}"], m_Notices);
    }

    [Fact]
    public void A_sequence_plays_its_labels_in_turn_and_again_when_switched_on()
    {
        var player = Add();
        Assert.True(player.PlaySequence(["wave", "five", "idle"], willLoopFinalLabel: true));
        // Four seconds cover wave with 0.5 and five with 1.25; the rest is spent in idle, which
        // loops and so does not end.
        Step(120);
        Assert.Equal("started wave, ended wave, started five, ended five, started idle", string.Join(", ", m_Notices));

        m_Notices.Clear();
        // Switching on again starts the sequence from its first label, although it had reached
        // idle.
        player.SceneObject.IsActive = false;
        player.SceneObject.IsActive = true;
        player.Play("blink");
        // This label goes before the one played last, so five starts at the next switching on and
        // not blink.
        player.LabelToAutoPlay = "five";
        player.SceneObject.IsActive = false;
        player.SceneObject.IsActive = true;
        // No label has this name, so the call is refused. No step passes here, which is why five
        // gets a final notice without an ended one.
        Assert.False(player.Play("nowhere"));

        Assert.Equal("started wave, started blink, started five, final five", string.Join(", ", m_Notices));
        ExpectError("PlaySequence: Expected labelSequence was not empty.");
        Assert.False(player.PlaySequence([], false));
    }

    [Fact]
    public void An_animation_can_be_seen_only_while_it_plays()
    {
        var player = Add();
        FlashAnimController.TryPlayThenHide(player.SceneObject, "wave");
        Assert.True(player.Renderer!.Visible);
        // Wave is over after 15 steps, so 20 are enough to see it hidden.
        Step(20);
        Assert.False(player.Renderer.Visible);
    }

    [Fact]
    public void A_listener_that_fails_stops_neither_the_others_nor_the_end()
    {
        var player = Add();
        // Throws beside the listener that Add has registered for the same event; the final event
        // has to follow all the same.
        player.OnLabelEndedEvent += (_, _) => throw new InvalidOperationException("Listener");
        player.Play("wave", false);
        ExpectError("Listener");
        Step(30);
        Assert.Equal(["started wave", "ended wave", "final wave"], m_Notices);
    }

    [Fact]
    public void Without_data_the_authored_picture_stays()
    {
        var place = SceneObject.Create("Picture");
        var picture = place.AddComponent<MeshRenderer>();
        picture.Mesh = m_Data.Meshes[2];
        var shown = place.AddComponent<FlashAnimRenderer>();
        // A step with no data set must not clear the mesh that was there before.
        Step();
        Assert.Equal(m_Data.Meshes[2], picture.Mesh);
        // Setting the data shows the first frame at once, with no step in between.
        shown.Data = m_Data;
        Assert.Equal(m_Data.Meshes[0], picture.Mesh);
    }

    [Fact]
    public void A_sequencer_plays_its_list_once_and_repeats_the_last_label()
    {
        var player = Add();
        var sequencer = player.SceneObject.AddComponent<FlashAnimSequencer>();
        (sequencer.labels, sequencer.loopLastLabel) = (["wave", "idle"], true);
        Step(90);
        // Unlike PlaySequence, the sequencer lets each label that ends give its final notice too,
        // here the one for wave.
        Assert.Equal("started wave, ended wave, final wave, started idle", string.Join(", ", m_Notices));
    }

    [Fact]
    public void A_replaced_shader_leaves_the_shared_material_alone()
    {
        // Has to be set before Add, so that the renderer is given data that already holds the
        // material.
        var shared = m_Data.WorldMaterial = new Material();
        var player = Add();
        var shader = Shader.Find("Sprites/Fill");
        player.SceneObject.AddComponent<FlashAnimRuntimeShaderSetter>().m_ReplacementShader = shader;
        Step(2);
        Assert.Equal(shader, player.Renderer!.MeshRenderer!.Material!.Shader);
        // The new shader goes to a material of the renderer's own; changing the shared one would
        // alter other users of the same data.
        Assert.NotEqual(shader, shared.Shader);
    }

    [Fact]
    public void Requests_wait_for_each_other_and_quick_repetitions_are_one()
    {
        var (first, second) = (Add(), Add());
        var queue = new FlashAnimQueue();
        queue.AddListeners();
        queue.Enqueue(first, "wave");
        // The same request again right away must not play wave a second time.
        queue.Enqueue(first, "wave");
        // An unknown label must not hold up the queue, so five comes next.
        queue.Enqueue(second, "nowhere");
        queue.Enqueue(second, "five");
        queue.Enqueue(first, "blink");
        // Ten steps are a third of a second and wave needs half, so nothing else may have started
        // yet.
        Step(10);
        Assert.Equal(["started wave"], m_Notices);
        Step(10);
        Assert.Equal("five", second.CurrentLabelName);
        // Switching the player off ends its turn early, and blink starts without a further step.
        second.SceneObject.IsActive = false;
        Assert.Equal("blink", first.CurrentLabelName);
        queue.RemoveListeners();
    }

    [Fact]
    public void On_a_canvas_the_end_of_a_label_names_the_next_one()
    {
        var data = new CanvasFlashAnimRTData
        {
            FrameRate = 4,
            TimePerFrame = 0.25f,
            Meshes = [.. Enumerable.Range(0, 4).Select(_ => new CanvasMeshData())],
            LabelNames = ["a", "b"],
            Labels = [new(0, 1), new(2, 3)],
        };
        var place = SceneObject.Create("Shown", transform: new CanvasTransform());
        var shown = place.AddComponent<CanvasMesh>();
        place.AddComponent<CanvasFlashAnimRenderer>().Data = data;
        var player = place.AddComponent<CanvasFlashAnimController>();
        player.OnLabelStartedEvent += (_, label) => m_Notices.Add($"started {label}");
        player.OnLabelEndedEvent += (_, label) => m_Notices.Add($"ended {label}");

        player.PlaySequence(["a", "b"], willLoopFinalLabel: false);
        Step(60);

        // The first ended notice belongs to a, but the controller has already gone on to b by then
        // and passes that name. A listener cannot tell from the name which label has ended.
        Assert.Equal("started a, started b, ended b, ended b", string.Join(", ", m_Notices));
        Assert.Equal(data.Meshes[3], shown.Mesh);
    }

    [Fact]
    public void Points_of_a_canvas_frame_are_found_in_the_world_and_back()
    {
        // The element reaches from -50 to 150 across and from -100 to 0 up. The corner 2,3 of the
        // mesh bounds falls on its lower left and 4,7 on its upper right; depth comes out as 0.
        var transform = new CanvasTransform { SizeDelta = new Vector2(200, 100), Pivot = new Vector2(0.25f, 1) };
        var shown = SceneObject.Create("Shown", transform: transform).AddComponent<CanvasMesh>();
        shown.Mesh = new CanvasMeshData { bounds = new Box(new Vector3(2, 3, 0), new Vector3(4, 7, 0)) };

        Assert.Equal(new Vector3(-50, -100, 0), shown.TransformVertex(new Vector3(2, 3, 5)));
        Assert.Equal(new Vector3(4, 7, 0), shown.InverseTransformVertex(new Vector3(150, 0, 0)));
    }

    /// <summary>
    /// Reads the frame number back from the width of the mesh, since frame n is n + 1 wide.
    /// </summary>
    private int Shown(FlashAnimController player) =>
        (int)player.SceneObject.GetComponent<MeshRenderer>()!.Mesh!.Bounds.Size.X - 1;

    /// <summary>
    /// Notices go to one list, so with two players a test has to ask each of them for its current
    /// label.
    /// </summary>
    private FlashAnimController Add()
    {
        var place = SceneObject.Create("Effect");
        place.AddComponent<MeshRenderer>();
        place.AddComponent<FlashAnimRenderer>().Data = m_Data;
        var player = place.AddComponent<FlashAnimController>();
        player.OnLabelStartedEvent += (_, label) => m_Notices.Add($"started {label}");
        player.OnLabelEndedEvent += (_, label) => m_Notices.Add($"ended {label}");
        player.OnFinalLabelEndedEvent += (_, label) => m_Notices.Add($"final {label}");
        return player;
    }
}
