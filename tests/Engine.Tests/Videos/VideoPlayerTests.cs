using System.Numerics;

namespace Marrowick.Engine.Tests;

public class VideoPlayerTests : CanvasTest
{
    private readonly VideoPlayer m_Player;

    public VideoPlayerTests()
    {
        var canvas = AddCanvas(order: 100);
        AddBox(canvas, "below").SceneObject.AddComponent<ClickEntry>().Clicked.Add(_ => Recorder.Row.Add("below"));
        m_Player = SceneObject.Create("Player").AddComponent<VideoPlayer>();
        m_Player.Ended.Add(() => Recorder.Row.Add("ended"));
    }

    [Fact]
    public void A_film_covers_everything_for_as_long_as_it_is()
    {
        m_Player.Clip = MakeClip();
        m_Player.Prepare();
        Tap(50);
        AssertRow("below");

        m_Player.Play();
        Step(15);
        Assert.Equal(50, Gull!.AnchoredPosition.X, 5f);
        Tap(50);
        AssertRow("");
        Step(15);
        AssertRow("ended");
        Step();
        Assert.Null(Gull);
        Tap(50);
        AssertRow("below");
    }

    [Fact]
    public void A_film_stands_still_with_the_game()
    {
        m_Player.Clip = MakeClip();
        m_Player.Play();
        Step(10);
        Host.Clock.TimeScale = 0;
        Step(60);
        Host.Clock.TimeScale = 1;
        m_Player.IsPaused = true;
        Step(60);
        Assert.True(m_Player.IsPlaying);
        m_Player.IsPaused = false;
        Step(25);
        AssertRow("ended");
    }

    [Fact]
    public void A_tap_ends_a_film_that_can_be_skipped()
    {
        m_Player.Clip = MakeClip();
        m_Player.CanBeSkipped = true;
        m_Player.Play();
        Tap(500, 400);
        AssertRow("ended");
        Assert.False(m_Player.IsPlaying);
    }

    [Fact]
    public void A_film_that_is_missing_or_empty_ends_at_once()
    {
        m_Player.Play();
        AssertRow("ended");
        m_Player.Clip = new VideoClip { Template = SceneObject.Draft("Stage", null, new CanvasTransform()) };
        m_Player.Play();
        AssertRow("ended");
        Assert.False(m_Player.IsPrepared);
    }

    private CanvasTransform? Gull => Host.Scenes.FindObject("Film/Stage") is { } film ? film.FindBelow<Image>()?.Transform : null;

    /// <summary>Clip of one second in which an object moves 100 units to the right.</summary>
    private static VideoClip MakeClip()
    {
        var stage = SceneObject.Draft("Stage", null, new CanvasTransform());
        var gull = SceneObject.Draft("Gull", stage);
        gull.AddComponent<Image>();
        return new VideoClip
        {
            Name = "Film",
            Template = stage,
            Movement = new ClipDraft(stage).Move(gull, (0, default), (1000, new Vector2(100, 0))).Finish(),
        };
    }
}
