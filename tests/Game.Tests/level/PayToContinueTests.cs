/*
 * Checks when a player who finishes a level just short of a goal is offered to continue. Each case
 * sets up a town with the stars already earned, selects the level, tells the tracker that it is
 * loaded, and asks for the offer.
 */
using Offer = Marrowick.Game.PayToContinueTracker.PayToContinueOfferType;

namespace Marrowick.Game.Tests;

public sealed class PayToContinueTests : GameTest
{
    private const Level.WinConditionType Coins = Level.WinConditionType.Coins;

    /// <summary>
    /// Stars need 100, 200 and 300 points. Above four fifths of the way, the game offers to continue.
    /// </summary>
    [Theory]
    [InlineData(0, 79, 0, Offer.NoOffer)]
    [InlineData(0, 80, 0, Offer.ContinueNoNewStarEarned)]
    [InlineData(0, 130, 0, Offer.NoOffer)]
    [InlineData(0, 160, 0, Offer.ContinueNewStarEarned)]
    [InlineData(1, 100, 0, Offer.NoOffer)]
    [InlineData(2, 170, 0, Offer.NoOffer)]
    [InlineData(2, 240, 0, Offer.ContinueNoNewStarEarned)]
    [InlineData(0, 300, 0, Offer.NoOffer)]
    [InlineData(3, 319, 400, Offer.NoOffer)]
    [InlineData(3, 320, 400, Offer.ContinueForHighScore)]
    [InlineData(3, 401, 400, Offer.NoOffer)]
    public void Going_on_is_offered_to_who_just_misses_something_new(int stars, int coins, int best, Offer expected)
    {
        ExpectErrors("MISSING CONFIG");
        // The limit is 80 percent of the points for the next star, counted from zero: 160 of 200,
        // and 240 of 300.
        Town.Build("1.1.1", "'constants':[{'id':'continuePercentTowardNextStar', 'value':80}, "
            + "{'id':'continuesEnabledWhenNewStarsEarned', 'value':1}]");
        Town.Play($"1.1.1:{stars}");
        LevelSelectionController.Instance.SelectedLevel =
            StaticConfigController.Instance.GetLevelById(new LevelPath(1, 1, 1));
        var goals = new WinConditionComponent
        {
            conditionType = Coins,
            winConditionsForStar = [new(Coins, 100, 0, 0, 1), new(Coins, 200, 0, 0, 2), new(Coins, 300, 0, 0, 3)],
        };
        var tracker = new PayToContinueTracker();
        tracker.OnVenueLevelLoaded();

        // With two stars earned before, 170 gives no offer although it is past 160, as only the
        // third star would be new. With all three, the best score takes the star's place: 320 is
        // 80 percent of 400, and 401 has already beaten it.
        Assert.Equal(expected, tracker.GetOfferTypeForProgress(coins, goals, best));
    }
}
