using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class RandomUtilsTests : GameTest
{
    [Fact]
    public void One_users_draws_do_not_change_anothers()
    {
        var first = Draw("kitchen");
        Assert.NotEqual(first, Draw("street"));
        Assert.Equal(first, RowOf(1000));
        Assert.NotEqual(first, Draw("kitchen"));

        static int[] Draw(string name) => [.. Enumerable.Range(0, 8).Select(_ => RandomUtils.GetRange(name, 0, 1000))];

        static int[] RowOf(int seed)
        {
            var random = new RandomSource();
            random.Seed(seed);
            return [.. Enumerable.Range(0, 8).Select(_ => random.Range(0, 1000))];
        }
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(1, 5)]
    [InlineData(2, 3)]
    public void Nothing_comes_more_often_in_a_row_than_allowed(int maxConsecutive, int numItems)
    {
        var picker = new RandomUpToMaxConsecutive(maxConsecutive);
        var row = Enumerable.Range(0, 500).Select(_ => picker.GetNextIndex(numItems)).ToArray();

        Assert.Equal(Enumerable.Range(0, numItems), row.Distinct().Order());
        for (var i = maxConsecutive; i < row.Length; i++)
            Assert.True(row[(i - maxConsecutive)..(i + 1)].Distinct().Count() > 1, $"Too many in a row at {i}.");
    }
}
