/*
 * Checks the helpers that play, queue, time, blend and pool skeleton animations, and those that
 * build skeleton data out of texts. Most tests use one figure whose three clips are made in the
 * constructor, and several gather the names that callbacks report in a shared list. AssertPlays
 * lets frames pass and compares the loops that end with the expected names. Successive calls go on
 * from the frame where the last one stopped, so their order within a test matters.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class SkeletonUtilsTests : GameTest
{
    /// <summary>
    /// Filled by the callbacks handed to the helpers and not emptied within a test, so later checks
    /// also contain the earlier names.
    /// </summary>
    private readonly List<string> m_Played = [];
    private readonly SkeletonData m_Data;
    private readonly SkeletonAnimation m_Figure;

    public SkeletonUtilsTests()
    {
        // Each clip turns the body evenly from 0 to 100, so the angle reads as the percentage of
        // the clip that has passed. The lengths are in milliseconds.
        var draft = new SkeletonDraft().Bone("body", "").Slot("body", "body");
        foreach (var (name, length) in new[] { ("Sit", 200), ("Eat", 400), ("Pay", 200) })
            draft.Clip(name).Turn("body", (0, 0, Ease.Linear), (length, 100, Ease.Linear));
        m_Data = draft.Finish();
        m_Figure = Show(m_Data);
    }

    [Fact]
    public void A_row_of_animations_goes_on_to_its_last_which_may_loop()
    {
        Assert.True(SkeletonUtils.PlaySequence(m_Figure, ["Sit", "Eat", "Pay"], true, m_Played.Add));
        AssertPlays("Sit", "Eat");
        Assert.True(m_Figure.IsOnLastLabel);
        // The last animation loops, but the callback is called only at its first end, as the list
        // shows.
        AssertPlays("Pay", "Pay", "Pay");
        Assert.Equal(["Pay"], m_Played);

        // With this set the whole row starts over, although the call itself asks for no loop.
        m_Figure.loopSequence = true;
        SkeletonUtils.PlaySequence(m_Figure, ["Sit", "Pay"], false, null);
        AssertPlays("Sit", "Pay", "Sit", "Pay", "Sit");

        SkeletonUtils.Play(m_Figure, "Eat", animationLoop: false, m_Played.Add);
        AssertPlays("Eat");
        Assert.Equal(["Pay", "Eat"], m_Played);
        Assert.True(SkeletonUtils.IsCurrentStateComplete(m_Figure));
        // Without a loop argument the same animation reports nothing more, although 20 frames are
        // longer than its 0.4 seconds.
        SkeletonUtils.Play(m_Figure, "Eat", m_Played.Add);
        Step(20);
        Assert.Equal(["Pay", "Eat"], m_Played);

        // An empty name stops the figure and reads back as null.
        m_Figure.AnimationName = "";
        Assert.Null(m_Figure.AnimationName);
        // An unknown name and an empty row are refused by the return value, not by an exception.
        Assert.False(SkeletonUtils.Play(m_Figure, "Dance", null));
        Assert.False(SkeletonUtils.PlaySequence(m_Figure, [], false, null));
    }

    [Fact]
    public void A_row_that_is_asked_for_twice_leaves_nothing_out()
    {
        // Both requests come before a frame has passed. The second must neither drop the first
        // step nor merge the two equal names into one.
        for (var time = 0; time < 2; time++)
            SkeletonUtils.PlaySequence(m_Figure, ["Sit", "Sit", "Pay"], false, null);
        AssertPlays("Sit", "Sit", "Pay");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_row_of_one_tells_its_end_too(bool loops)
    {
        SkeletonUtils.PlaySequence(m_Figure, ["Sit"], loops, m_Played.Add);
        // Twenty frames cover three rounds of 0.2 seconds, yet a looping row of one must report
        // its end just once.
        Step(20);
        Assert.Equal(["Sit"], m_Played);
    }

    [Fact]
    public void An_authored_row_begins_with_its_figure()
    {
        m_Figure.playSequence = true;
        // A single animation is set as well, to show that the row wins over it when playSequence
        // is on.
        m_Figure.m_AnimationName = "Sit";
        m_Figure.m_StateSequence = ["Eat", "Pay"];
        // The constructor has already initialised the figure, so it has to be told to start over
        // with the new fields.
        m_Figure.Initialise(overwrite: true);
        AssertPlays("Eat", "Pay");
    }

    [Fact]
    public void Durations_and_mixes_hold_for_all_with_the_same_data()
    {
        var other = Show(m_Data);
        // The new length is written to the data, so the other figure sees it too: 0.2 + 4 + 0.2 =
        // 4.4 seconds.
        SkeletonUtils.SetAnimationDuration(m_Figure, "Eat", 4);
        Assert.Equal(4.4f, SkeletonUtils.GetSequenceDuration(other, ["Sit", "Eat", "Pay"]), 0.001f);
        // A negative length ends up as zero.
        SkeletonUtils.SetAnimationDuration(m_Figure, "Eat", -2);
        Assert.Equal(0, SkeletonUtils.GetAnimationDuration(other, "Eat"));

        // Two names have only one passage between them, so the three places together must leave a
        // single mix in the data.
        foreach (var place in new[] { 0, 1, 2 })
            SkeletonUtils.SetMixToDuration(m_Figure, ["Sit", "Pay"], place, 3);
        SkeletonUtils.Play(other, "Sit", null);
        // A step of zero applies Sit without moving time before Pay follows it.
        other.UpdateBy(0);
        SkeletonUtils.Play(other, "Pay", null);
        Assert.Equal(3, other.State!.GetCurrent(0)!.MixDuration);
        Assert.Single(m_Data.Mixes);
    }

    [Fact]
    public void A_moment_can_be_shown_at_once()
    {
        SkeletonUtils.Play(m_Figure, "Sit", null);
        m_Figure.UpdateBy(0.1f);
        // The angle has to be right without a frame passing, so the helper must apply the pose
        // itself.
        SkeletonUtils.ScrubAnimationTo(m_Figure, "Eat", 0.75f);
        Assert.Equal(75, Angle, 0.01f);
        SkeletonUtils.GoToInterpolatedTime(m_Figure, "Pay", 0.5f);
        // Pay comes after Eat and would be blended with its pose. With no mix left, the angle is
        // that of Pay alone, 50 at its half.
        SkeletonUtils.SetCurrentMixDuration(m_Figure, 0, 0, applyImmediately: true);
        Assert.Equal(50, Angle, 0.01f);

        // Announced beforehand, since the next call logs this error for a share above 1 and still
        // goes on.
        ExpectError("Got 1.5.");
        // The shift is 1.5 times the clip's 0.2 seconds, or 0.3. Added to the 0.1 already reached,
        // it gives a track time of 0.4, which is not cut back to the clip's length.
        Assert.Equal(0.3f, SkeletonUtils.OffsetAnimations(m_Figure, "Pay", 1.5f), 0.001f);
        Assert.Equal(0.4f, m_Figure.State!.GetCurrent(0)!.TrackTime, 0.001f);
        // The result tells whether the scale changed, and a difference this small counts as none.
        Assert.False(SkeletonUtils.SetTimeScale(m_Figure, 1.0000001f));
        Assert.True(SkeletonUtils.SetTimeScale(m_Figure, 2));
    }

    [Fact]
    public void An_animation_on_a_higher_track_is_not_begun_again()
    {
        SkeletonUtils.BlendAnimation(m_Figure, "Eat", 1, 1);
        var entry = SkeletonUtils.GetTrack(m_Figure.State, 1);
        // Only the alpha may change here. A new entry would start the animation from its
        // beginning.
        SkeletonUtils.BlendAnimation(m_Figure, "Eat", 1, 0.5f);
        Assert.Same(entry, SkeletonUtils.GetTrack(m_Figure.State, 1));
        Assert.Equal(0.5f, entry!.Alpha);
        SkeletonUtils.SetEmptyAnimation(m_Figure.State, 1);
        Assert.Equal("<empty>", SkeletonUtils.GetTrack(m_Figure.State, 1)!.Animation.Name);
    }

    [Fact]
    public void A_figure_that_comes_for_one_animation_goes_back_to_its_pool_each_time()
    {
        var path = new AssetPath("bundle_test", "puff");
        var template = SceneObject.Draft("Puff");
        var drawn = template.AddComponent<SkeletonAnimation>();
        (drawn.Data, drawn.m_AnimationName) = (m_Data, "Sit");
        var pool = AssetPooler.Instance.Prefabs.SetCapacity(path, 0, 8, template, minLater: 0);
        // The second round shows that a figure which has gone back can be taken out and played
        // again.
        for (var time = 0; time < 2; time++)
        {
            var puff = SkeletonUtils.TryPlacePooledSkeletonAt(path, m_Figure.Transform, new Vector3(1, 2, 0))!;
            Assert.Equal(new Vector3(1, 2, 0), puff.Transform.Position);
            // Sit lasts 6 frames, so the figure is still out after 4 and back after 8.
            Step(4);
            Assert.Equal((0, true), (pool.Pool.Count, puff.SceneObject.IsActive));
            Step(4);
            Assert.Equal((1, false), (pool.Pool.Count, puff.SceneObject.IsActive));
        }
    }

    [Fact]
    public void A_figure_can_be_made_out_of_texts_and_textures()
    {
        // The first line stands before any page and is dropped. Both kinds of line ending occur,
        // and the page's name differs from its texture's in case and extension.
        const string Atlas =
            "lost 0 0 1 1 0 0 1\r\n\r\nPage.png\r\nhand 2 0 2 4 1 0 10\n\nother.png\nfoot 0 0 1 1 0 0 1\n";
        const string Figure = """
            {
              "Bones": [{ "Name": "arm", "Position": "1 2" }],
              "Slots": [{ "Name": "hand", "Picture": "hand" }],
              "Skins": [
                { "Name": "default", "m_Pictures": [{ "Name": "hand", "Sprite": { "$asset": "a/atlas/a", "$part": "hand" } }] },
                { "Name": "gloves" }
              ]
            }
            """;
        Texture[] textures =
            [new(4, 4, new PackedColour[16]) { Name = "page" }, new(1, 1, new PackedColour[1]) { Name = "other" }];
        var atlas = SkeletonUtils.CreateAtlasAsset(Atlas, textures, null, initialize: true);
        Assert.Equal(["hand", "foot"], atlas.Sprites.Sprites.Select(sprite => sprite.Name));
        // The second page has no texture now, which must fail even when the atlas is not
        // initialised at once.
        Assert.Throws<ArgumentException>(
            () => SkeletonUtils.CreateAtlasAsset(Atlas, textures[..1], null, initialize: false));

        var data = SkeletonUtils.CreateSkeletonDataAsset(new TextAsset(Figure), atlas, initialize: false, scale: 2);
        Assert.False(data.IsAvailable);
        var figure = Show(data);
        Step();
        // Scale 2 moves the bone from 1, 2 to 2, 4. The picture of 2 by 4 pixels at 10 to a unit
        // is 0.2 by 0.4, doubled to 0.4 by 0.8. It stands on the middle of its lower edge, hence
        // 1.8 to 2.2 and 4 to 4.8.
        Assert.Equal((new Vector3(1.8f, 4, 0), new Vector3(2.2f, 4.8f, 0)), (figure.Bounds.Min, figure.Bounds.Max));

        // An empty picture name clears the slot, and the bounds shrink to a point.
        figure.Skeleton!.Show("hand", "");
        Assert.Equal(figure.Bounds.Min, figure.Bounds.Max);
        SkeletonUtils.SetSkin(figure, "gloves");
        // An unknown skin leaves the last valid one in place.
        SkeletonUtils.SetSkin(figure, "hat");
        Assert.Equal("gloves", figure.InitialSkin);
        // Gloves has no pictures of its own, so the hand that comes back must be taken from the
        // default skin.
        figure.UpdateBy(0);
        Assert.NotEqual(figure.Bounds.Min, figure.Bounds.Max);
    }

    private float Angle => m_Figure.Skeleton![0, SkeletonValue.Angle];

    /// <summary>Names the animation at the end of each loop.</summary>
    private void AssertPlays(params string[] expected)
    {
        var found = new List<string>();
        m_Figure.State!.Completed += Note;
        // The limit of 100 frames turns an animation that never ends into a failed comparison
        // instead of an endless loop.
        for (var frame = 0; frame < 100 && found.Count < expected.Length; frame++)
            Step();
        m_Figure.State.Completed -= Note;
        Assert.Equal(expected, found);

        void Note(TrackEntry entry) => found.Add(entry.Animation.Name);
    }

    /// <summary>
    /// The object is in the scene before it has data, so Initialise has to be called by hand once
    /// the data is set.
    /// </summary>
    private static SkeletonAnimation Show(SkeletonData data)
    {
        var figure = SceneObject.Create("figure").AddComponent<SkeletonAnimation>();
        figure.Data = data;
        figure.Initialise(overwrite: false);
        return figure;
    }
}
