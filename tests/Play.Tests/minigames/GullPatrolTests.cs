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
        Assert.False(Play(() => Click(isCat: true)));
        Assert.Equal("PayToContinueForMinigame", Run.TopScene);
    }

    /// <summary>Clicks one that has just appeared, with human reaction time.</summary>
    private void Click(bool isCat)
    {
        var seen = Things.FirstOrDefault(thing => thing.GetComponent<MapItemHandler>() is { } handler
            && handler.Enemy == isCat && handler.Anim is { AnimationName: "Idle", TimeScale: > 0 }
            && handler.Anim.State!.GetCurrent(0)!.TrackTime > 0.45f);
        if (seen is null)
            return;
        Run.Tap(seen);
        Run.Wait(0.4);
    }
}
