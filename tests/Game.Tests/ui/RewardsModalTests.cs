/*
 * Checks two calculations of RewardsModal that need no running game: merging a list of rewards
 * into lines, and finding the grid and scale to show them in.
 */
namespace Marrowick.Game.Tests;

public sealed class RewardsModalTests
{
    [Fact]
    public void Like_rewards_become_one_line_and_an_upgrade_keeps_its_highest_level()
    {
        var lines = RewardsModal.Consolidate(
        [
            Upgrade(3), new(AwardableItemType.AvatarItem, 4, 1), new(AwardableItemType.Currency, 1, 100), Upgrade(2),
            new(AwardableItemType.AvatarItem, 4, 1), new(AwardableItemType.Currency, 1, 50),
        ]);

        // Currency is summed, 100 + 50, while equal avatar items keep a line each. The two
        // upgrades become one with quantity 1 and level 3, and the lines do not keep the order of
        // the input.
        Assert.Equal(
            ["Currency 150 ", "AvatarItem 1 ", "AvatarItem 1 ", "Upgrade 1 3"],
            lines.Select(line => $"{line.type} {line.quantity} {line.upgradeItem?.level}"));

        static ItemQuantity Upgrade(int level) =>
            new(AwardableItemType.Upgrade, 11, 1, new(ItemQuantity.UpgradeCategory.Station, 1, level));
    }

    [Theory]
    [InlineData(1, 1, 1, 2)]
    [InlineData(4, 1, 4, 1)]
    [InlineData(5, 2, 3, 1)]
    public void Rewards_fill_their_area_in_as_few_rows_as_they_can(int count, int rows, int columns, float scale) =>
        Assert.Equal((rows, columns, scale), RewardsModal.FindGrid(count, new(400, 200), new(100)));
}
