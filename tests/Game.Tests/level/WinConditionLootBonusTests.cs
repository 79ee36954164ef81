/*
 * Checks how the number of boosts taken into a level raises the coins won. The start answer of the
 * server fixes that number, and preparing the next level releases it again.
 */
namespace Marrowick.Game.Tests;

public sealed class WinConditionLootBonusTests : GameTest
{
    /// <summary>
    /// The two rows differ in whether the test touches the singleton before the level starts or
    /// only after the start was answered. Both must give the same bonus.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Boosts_that_were_taken_count_until_the_next_level_is_prepared(bool isUsedBefore)
    {
        ExpectErrors("MISSING CONFIG");
        var server = new ServerDouble();
        Town.Build("1.1.1", "'constants':[{'id':'winConditionLootBonus1', 'value':0.1}, "
            + "{'id':'winConditionLootBonus3', 'value':0.3}]");
        Town.Play("1.1.1:0");
        if (isUsedBefore)
            Assert.False(WinConditionLootBonus.Instance.LevelInProgress);
        var level = new LevelPath(1, 1, 1);

        LevelConfigController.Instance.CallLevelStart(level, null, null, null, null);
        server.Answer(LevelAnswers.Start("a", "'activeBoosts':[1, 2, 3, 4, 5]"));
        var bonus = WinConditionLootBonus.Instance;
        // This choice comes too late: the five boosts from the server still count and give the
        // bonus of 0.3.
        bonus.SetNumBoostsSelected(1);
        // Fractions are rounded up: 10 gives 13, 2 gives 2.6 and so 3, 1 gives 1.3 and so 2.
        // Nothing stays nothing.
        Assert.Equal((13, 3, 2, 0), (Coins(10), Coins(2), Coins(1), Coins(0)));
        Assert.Equal(10, bonus.TryMultiplyLoot(InventoryType.Heart, 0, 10));

        LevelConfigController.Instance.CallLevelInit(level, Level.LevelType.story, null, null, null);
        server.Answer(LevelAnswers.Init);
        bonus.SetNumBoostsSelected(1);
        // After the level was prepared the choice counts again: one boost adds 0.1, so 10 becomes
        // 11.
        Assert.Equal(11, Coins(10));

        int Coins(int quantity) => bonus.TryMultiplyLoot(InventoryType.Currency, 1, quantity);
    }
}
