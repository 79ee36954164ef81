/*
 * Plays the effects of the GalleryScreens scene in an offscreen window and compares pictures taken
 * before, during and after each one. Finish steps until an effect is over, and CountChanges counts
 * the pixels that differ. A single picture from the start serves for all comparisons, so whatever
 * one effect leaves behind would also spoil the next.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

/// <summary>Uses real drawing.</summary>
public sealed class GalleryScreensTests : ContentTest, IDisposable
{
    /// <summary>Maximum difference per colour channel, too small to see.</summary>
    private const int Tolerance = 3;

    /// <summary>
    /// A field initialiser runs ahead of the base constructor, so the window exists even if Options
    /// is called from there.
    /// </summary>
    private readonly SdlWindow m_Window = new(new WindowOptions { Size = (800, 500), IsOffscreen = true });

    protected override HostOptions Options() => new() { Assemblies = [typeof(GameScenes).Assembly], Window = m_Window };

    void IDisposable.Dispose()
    {
        // The host goes first, as it draws into the window.
        Dispose();
        m_Window.Dispose();
    }

    [Fact]
    public void Each_effect_leaves_the_picture_as_it_was()
    {
        Open("GalleryScreens");
        Step(60);
        var rules = Host.Scenes.Find<GalleryScreens>()!;
        var before = TakeStage();
        foreach (var (name, show) in new (string, Action)[]
        {
            ("letterbox", rules.ShowLetterbox), ("wipe", rules.ShowWipe), ("fade", rules.ShowFade),
            ("splash", rules.ShowSplash), ("one colour", rules.ShowOneColour),
        })
        {
            show();
            Step(15);
            Assert.True(CountChanges(before, TakeStage()) > 1000, $"Nothing is to be seen of the {name}.");
            Finish(rules);
            Assert.True(CountChanges(before, TakeStage()) == 0, $"The {name} has left something.");
        }

        var stage = rules.m_Stage[0].SceneObject;
        // Captures at the height of the display, so the still can stand in for the stage, with up
        // to 200 pixels differing.
        rules.m_Capturer.m_ImageHeight = Host.Display.Size.Height;
        rules.ShowStill();
        Step(5);
        Assert.False(stage.IsActive);
        Assert.InRange(CountChanges(before, TakeStage()), 0, 200);
        Finish(rules);
        Assert.True(stage.IsActive);
        Assert.Equal(0, CountChanges(before, TakeStage()));
    }

    private void Finish(GalleryScreens rules)
    {
        for (var frame = 0; rules.IsBusy; frame++)
        {
            // Turns an effect that never ends into a failure instead of an endless loop.
            Assert.True(frame < 600);
            Step();
        }
        Step();
    }

    private Picture TakeStage() => Host.Drawing.TakePicture();

    /// <summary>
    /// A pixel counts once if red, green or blue differs by 4 or more; alpha is not compared.
    /// </summary>
    private static int CountChanges(Picture before, Picture now) =>
        before.Pixels.Zip(now.Pixels).Count(static pair =>
            Math.Abs(pair.First.R - pair.Second.R) > Tolerance
            || Math.Abs(pair.First.G - pair.Second.G) > Tolerance
            || Math.Abs(pair.First.B - pair.Second.B) > Tolerance);
}
