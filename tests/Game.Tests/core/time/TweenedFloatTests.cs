/*
 * Checks how TweenedFloat moves a number towards its target over several frames, and that it can
 * be stopped or set at once.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class TweenedFloatTests : GameTest
{
    [Fact]
    public void A_number_that_is_on_its_way_takes_only_the_rest_of_the_time()
    {
        var number = new TweenedFloat(50);
        var frames = 0;
        do
        {
            // Updated every frame, as by its owner.
            number.Tween(0, 200, 2, Ease.Linear);
            Step();
            frames++;
        }
        while (number.IsTweening());
        Assert.Equal(200, number.Value);
        // Three quarters of two seconds.
        Assert.Equal(45, frames);
    }

    [Fact]
    public void A_stopped_number_stays_where_it_is()
    {
        TweenedFloat? number = null;
        // UpdateTween creates the number, since the reference is null.
        TweenedFloat.UpdateTween(ref number, 0, 0, 10, 1, Ease.Linear);
        Step(15);
        number!.KillTween();
        Step(5);
        Assert.Equal(5, number.Value, 3);
        // With no duration the target is reached at once, without a frame.
        number.Tween(5, 10, 0, Ease.Linear);
        Assert.Equal(10, number.Value);
    }
}
