/*
 * Tests which prize a player on the leaderboard should aim for next, and when a rival counts as
 * ahead. Both tests parse their rows and tiers from short JSON texts, as the game's own types do.
 */
namespace Marrowick.Game.Tests;

public sealed class NextPrizeTests : GameTest
{
    /// <summary>
    /// Ids 0 and 1 both belong to place 1, and the expected prize there is id 1, the later of the
    /// two.
    /// </summary>
    private static readonly LTEventRewardTier[] s_Tiers =
        [MakeTier(0, 1, 1), MakeTier(1, 1, 1), MakeTier(2, 2, 3), MakeTier(3, 4, 9999)];

    [Theory]
    [InlineData(0, null, null)]
    [InlineData(1, 1, 900)]
    // Place 2 wins the same as place 3.
    [InlineData(2, 1, 900)]
    [InlineData(3, 2, 700)]
    [InlineData(5, 2, 700)]
    public void The_next_place_worth_reaching_has_a_better_prize(int ahead, int? prize, int? score)
    {
        // The player stands just behind these rows, which score 900, 800, 700 and so on. With five
        // ahead, place 6 wins the same as places 4 and 5, so the goal is place 3 with 700 points.
        var rows = Enumerable.Range(1, ahead).Select(static place => Rows.Read(
            MarrowickLeaderboardRow.Parse,
            $"{{'rank': {place}, 'score': {1000 - 100 * place}, "
                + $"'player': {{'id': {place}, 'displayName': 'Otis', 'mementoId': 0}}}}"));

        var next = CookingUtils.FindNextPrize(s_Tiers, [.. rows]);

        Assert.Equal((prize, score), (next?.Prize.id, next?.Score));
    }

    [Fact]
    public void A_rival_with_the_same_score_is_not_ahead()
    {
        var rival = Rows.Read(
            MarrowickLeaderboardRow.Parse,
            "{'rank': 1, 'score': 1688, 'player': {'id': 1, 'displayName': 'Bruno', 'mementoId': 0}}");

        Assert.Equal((true, false), (rival.IsAheadOf(1687), rival.IsAheadOf(1688)));
    }

    private static LTEventRewardTier MakeTier(int id, int min, int max) => Rows.Read(
        LTEventRewardTier.Parse, $"{{'id': {id}, 'min': {min}, 'max': {max}, 'reward': {{'id': {id}}}}}");
}
