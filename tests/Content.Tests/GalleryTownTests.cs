using Marrowick.Game;

namespace Marrowick.Content.Tests;

public sealed class GalleryTownTests : ContentTest
{
    /// <summary>Whatever goes wrong there fails the test by its log.</summary>
    [Fact]
    public void Pieces_of_the_town_move_and_come_and_go_by_themselves()
    {
        Open("GalleryTown");
        var car = Find<CarMovement>();
        var fog = Find<FogOfWarAnimateOut>(withInactive: true);
        var tester = Find<LoopAnimationWithDelay>().GetComponent<FlashAnimController>()!;
        var (rounds, hasDriven) = (0, false);
        tester.OnLabelStartedEvent += (_, _) => rounds++;
        for (var frame = 0; frame < 450; frame++)
        {
            Step();
            hasDriven |= car.IsVisibleAndMoving;
        }

        Assert.True(hasDriven);
        Assert.True(fog == null);
        Assert.InRange(rounds, 1, 4);
        Assert.False(Find<TextMeshDrop>().IsBusy);
    }

    private T Find<T>(bool withInactive = false) where T : class => Host.Scenes.Find<T>(withInactive)!;
}
