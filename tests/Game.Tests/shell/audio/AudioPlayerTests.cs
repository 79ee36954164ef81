/*
 * Checks components that start and stop sounds, or flash a light, when something happens to their
 * object, its animation or the music. The constructor loads two sounds and subscribes to
 * AudioManager, so m_Asked lists the requested names in order. A test then triggers a component
 * and compares that list, and looks at m_EventInstance where it matters whether the sound still
 * plays. The light test needs no sound and posts the beats and markers itself.
 */
using Marrowick.Engine;
using Trigger = Marrowick.Game.AudioPlayer.GameEventTrigger;

namespace Marrowick.Game.Tests;

/// <summary>Tests sounds that belong to objects, animations and the beat.</summary>
public sealed class AudioPlayerTests : GameTest
{
    /// <summary>
    /// Holds requests, which do not show that a sound is still playing.
    /// </summary>
    private readonly List<string> m_Asked = [];

    public AudioPlayerTests()
    {
        TestSounds.Load("bell", "gong");
        AudioManager.Instance.Asked += m_Asked.Add;
    }

    [Fact]
    public void A_sound_follows_its_object_its_button_and_the_pause()
    {
        var heard = new List<string>();
        var draft = SceneObject.Draft("Button", null, new CanvasTransform());
        draft.AddComponent<Button>();
        var authored = draft.AddComponent<AudioPlayer>();
        authored.AudioEventName = "bell";
        // ButtonPressed is listed twice on purpose: one press asks for two sounds, which with the
        // one from ObjectStart makes three.
        authored.PlayEvents = [Trigger.ObjectStart, Trigger.ButtonPressed, Trigger.ButtonPressed];
        authored.StopEvents = [Trigger.ObjectDisable];
        // Just the copy starts. If the draft did too, m_Asked would hold two bells after the first
        // step.
        var shown = draft.Copy();
        var player = shown.GetComponent<AudioPlayer>()!;
        // Shows that the player adds itself to the button without displacing other listeners.
        shown.GetComponent<Button>()!.Clicked.Add(() => heard.Add("other listener"));
        Step();
        Assert.Equal(["bell"], m_Asked);

        shown.GetComponent<Button>()!.Clicked.Raise();
        Assert.Equal((3, 1), (m_Asked.Count, heard.Count));
        PauseActiveAudioPlayersEvent.Post(true);
        // The instance belongs to the latest request, so it is fetched after the press and kept to
        // be examined once the object is inactive.
        var last = player.m_EventInstance!;
        Assert.True(last.Paused);
        PauseActiveAudioPlayersEvent.Post(false);
        // Raises ObjectDisable, which is among the StopEvents. The steps after it give the sound
        // time to end.
        shown.IsActive = false;
        Step(3);
        Assert.Equal((false, false), (last.Paused, last.IsPlaying()));
    }

    /// <summary>
    /// The first case fails because Harp is not loaded, the second because the player has no child.
    /// In the third, two calls give one bell because of m_TriggerOnce.
    /// </summary>
    [Theory]
    [InlineData(true, false, "")]
    [InlineData(false, true, "")]
    [InlineData(false, false, "bell")]
    public void A_sound_has_conditions(bool needsBank, bool needsChild, string expected)
    {
        var player = SceneObject.Create("Player").AddComponent<AudioPlayer>();
        (player.AudioEventName, player.m_TriggerOnce) = ("bell", true);
        player.m_AudioBankToCheck = needsBank ? "Harp" : "MasterBank";
        // One fulfilled check is enough: the last case plays although the object is not disabled.
        // A check without an object does not count as fulfilled, or the case with HasChild would
        // play too.
        player.m_OptionalObjectStateChecks =
        [
            new() { m_ObjectStateToCheckFor = AudioPlayer.ObjectState.Enabled },
            new()
            {
                m_ObjectToCheck = player.SceneObject,
                m_ObjectStateToCheckFor =
                    needsChild ? AudioPlayer.ObjectState.HasChild : AudioPlayer.ObjectState.Enabled,
            },
            new()
            {
                m_ObjectToCheck = player.SceneObject, m_ObjectStateToCheckFor = AudioPlayer.ObjectState.Disabled,
            },
        ];
        player.PlayAudioEvent();
        player.PlayAudioEvent();
        Assert.Equal(expected, string.Join(' ', m_Asked));
    }

    [Fact]
    public void Sounds_begin_and_end_with_the_animations_of_a_figure()
    {
        var draft = new SkeletonDraft().Bone("body", "").Slot("body", "body");
        draft.Clip("Sit").Last(200);
        // The event comes half way through the clip, at 200 of 400, so twelve frames are enough to
        // reach it.
        draft.Clip("Eat").Last(400).Call(200, "bite");
        draft.UsualMix = 0;
        var figure = SceneObject.Create("Figure").AddComponent<SkeletonAnimation>();
        figure.Data = draft.Finish();
        figure.Initialise(overwrite: true);
        // This player follows the clip by its name: Sit starts the bell, and the end of Sit stops
        // it.
        var player = figure.SceneObject.AddComponent<AudioPlayerSpine>();
        (player.AudioEventName, player.m_StartLabelsToListenFor, player.m_StopOnLabelEnd) = ("bell", ["Sit"], ["Sit"]);
        // The other component listens to events inside clips. It needs the skeleton, the event
        // name and the SpineEvent trigger together.
        var other = figure.SceneObject.AddComponent<AudioEventPlayer>();
        (other.AudioEventName, other.m_SpineSkeleton, other.m_SpineEventTrigger) = ("gong", figure, ["bite"]);
        other.PlayEvents.Add(AudioEventPlayer.GameEventTrigger.SpineEvent);
        Step();

        figure.AnimationName = "Sit";
        Step(3);
        Assert.Equal(["bell"], m_Asked);
        // The change of clip ends Sit and so silences the bell, while the bite in Eat asks for the
        // gong.
        figure.AnimationName = "Eat";
        Step(12);
        Assert.Equal(["bell", "gong"], m_Asked);
        Assert.False(player.m_EventInstance!.IsPlaying());
    }

    [Fact]
    public void Sounds_begin_and_end_with_the_labels_of_a_frame_animation()
    {
        var shown = SceneObject.Create("Frames");
        // Stays inactive until all components have their data, so that nothing starts half
        // configured.
        shown.IsActive = false;
        shown.AddComponent<MeshRenderer>();
        shown.AddComponent<FlashAnimRenderer>().Data = new FlashAnimRTData
        {
            FrameRate = 30, TimePerFrame = 1 / 30f, Meshes = [Mesh.Rectangle(1, 1, Colour.White)],
            LabelNames = ["idle", "intro", "outro"], Labels = [new(0, 0), new(0, 0), new(0, 0)],
        };
        var frames = shown.AddComponent<FlashAnimController>();
        // The start labels are one string separated by commas here, unlike the array of the Spine
        // player.
        var player = shown.AddComponent<AudioPlayerFlash>();
        (player.AudioEventName, player.m_StartLabelsToListenFor, player.m_StopOnLabelStart) =
            ("bell", "intro,idle", "outro");
        shown.IsActive = true;
        // Switching off and on again would leave two listeners if the first were not removed. Two
        // plays would then give more than the two requests expected below.
        shown.IsActive = false;
        shown.IsActive = true;
        Step();

        frames.Play("intro");
        frames.Play("idle");
        Step(2);
        Assert.Equal((2, true), (m_Asked.Count, player.m_EventInstance!.IsPlaying()));
        frames.Play("outro");
        Step(3);
        Assert.Equal((2, false), (m_Asked.Count, player.m_EventInstance!.IsPlaying()));
    }

    [Fact]
    public void A_light_flashes_on_its_beats_and_markers()
    {
        var light = SceneObject.Create("Light");
        var picture = light.AddComponent<SpriteRenderer>();
        var blink = light.AddComponent<TileBlink>();
        // Disabled while its fields are set, so that it begins to listen with the complete lists
        // of triggers.
        blink.IsEnabled = false;
        (blink.m_TimelineBeatListener, blink.m_BeatTriggers) = (true, [1, 3]);
        (blink.m_TimelineMarkerListener, blink.m_MarkerTriggers) = (true, ["answer"]);
        (blink.m_BlinkColors, blink.m_DefaultColor) = ([Colour.White], Colour.Black);
        picture.Colour = Colour.Black;
        blink.IsEnabled = true;
        Step();

        // Beats 1 and 3 are triggers, 2 and 4 are not.
        Assert.Equal([true, false, true, false], Enumerable.Range(1, 4).Select(Flashes));
        // The marker carries several names separated by commas, and one that matches is enough.
        MusicTimelineMarkerEvent.Post("song,answer");
        Assert.Equal(Colour.White, picture.Colour);
        blink.IsEnabled = false;
        Assert.False(Flashes(1));

        // Sets the colour back to black first, so a flash from an earlier beat cannot count. The
        // light must react during Post, as no frame passes before the colour is read.
        bool Flashes(int beat)
        {
            picture.Colour = Colour.Black;
            MusicTimelineBeatEvent.Post(beat);
            return picture.Colour == Colour.White;
        }
    }
}
