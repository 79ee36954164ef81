/*
 * Tests the mini-game with number 2, where clicks on gulls score and clicks on the cat cost the
 * play. Play calls Click in each frame, and Click taps a figure that Find judges ready, then
 * pauses.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class GullPatrolTests : MiniGameTest
{
    private const int Gulls = 2;

    [Fact]
    public void Whoever_clicks_gulls_wins()
    {
        Begin(Gulls);
        Assert.True(Play(() => Click(isCat: false)));
        Picture("gulls-won");
    }

    [Fact]
    public void Whoever_clicks_the_cat_three_times_loses()
    {
        Begin(Gulls);
        // A cat only follows somebody who was hit.
        Assert.False(Play(() => Click(isCat: Find(isCat: true) is not null)));
        Assert.Equal("PayToContinueForMinigame", Run.TopScene);
    }

    [Fact]
    public void A_gull_that_is_clicked_again_counts_once()
    {
        Begin(Gulls);
        Run.Until(() => Find(isCat: false) is not null);
        // Keeps the place on the screen, so the second tap needs no gull that Find would still
        // accept.
        var place = Run.PlaceOf(Find(isCat: false)!);
        Run.Tap(place);
        Run.Wait(1.3);
        Run.Tap(place);
        Run.Wait(0.2);
        Assert.StartsWith("1/", Run.Text("Score"), StringComparison.Ordinal);
    }

    /// <summary>Clicks one that has just appeared, with human reaction time.</summary>
    private void Click(bool isCat)
    {
        if (Find(isCat) is not { } seen)
            return;
        Run.Tap(seen);
        Run.Wait(0.4);
    }

    /// <summary>
    /// Accepts a figure whose idle animation is running and has passed 0.45 seconds, which stands
    /// for the time a person needs to react.
    /// </summary>
    private SceneObject? Find(bool isCat) => Things.FirstOrDefault(thing =>
        thing.GetComponent<MapItemHandler>() is { } handler
        && handler.Enemy == isCat && handler.Anim is { AnimationName: "Idle", TimeScale: > 0 }
        && handler.Anim.State!.GetCurrent(0)!.TrackTime > 0.45f);
}
