/*
 * Checks how SceneUtils opens modals and tells its callers about the outcome. Scenes come from
 * m_Scenes, which maps a scene name to the component placed in it, so removing a name makes
 * loading that scene fail. The constructor registers this source and loads the map before each
 * test.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class SceneUtilsTests : GameTest
{
    private readonly TestScenes m_Scenes = new()
    {
        ["RewardsModal"] = typeof(RewardsModal),
        ["PigOpenModal"] = typeof(PigOpenModal),
        ["GachaOddsModal"] = typeof(Bootstrapped),
    };

    public SceneUtilsTests()
    {
        Host.Scenes.Sources.Add(m_Scenes);
        Load(new Engine.Tests.TestScene("Map"));
    }

    private static Scene Top => SceneManager.Instance.GetTopLoadedScene()!;

    [Fact]
    public void Whoever_waits_for_a_modal_hears_also_when_it_cannot_be_shown()
    {
        ExpectErrors("failed to load requested scene");
        var row = new List<string>();
        SceneUtils.DisplayGachaOddsModal(null!, shown => row.Add($"no view {shown}"));
        m_Scenes.Remove("RewardsModal");
        m_Scenes.Remove("PigOpenModal");
        ItemQuantity[] rewards = [new(AwardableItemType.Currency, 1, 5)];
        SceneUtils.DisplayPigOrRewardsModal([], rewards, () => row.Add("no scene"));
        SceneUtils.DisplayPigOrRewardsModal([Reward("pig,rare")], rewards, () => row.Add("no pig"));
        // With nothing to show there is no scene to wait for: this callback runs first although it
        // was asked for last. The others follow while the host steps.
        SceneUtils.DisplayPigOrRewardsModal([], [], () => row.Add("no rewards"));
        Step(4);
        Assert.Equal(["no rewards", "no view False", "no scene", "no pig"], row);
    }

    [Fact]
    public void Rewards_come_out_of_the_best_piggy_bank_that_they_name()
    {
        ExpectError("Failed to parse quality type 'golden'!");
        // Only assets tagged "pig" count, so the "epic" of the icon is ignored. An unknown quality
        // is logged and passed over, upper and lower case do not matter, and of rare and uncommon
        // the better one remains.
        var rewards = new[] { "pig,rare", "pig", "pig,golden", "pig,Uncommon", "icon,epic" }.Select(Reward);
        SceneUtils.DisplayPigOrRewardsModal([.. rewards], [new ItemQuantity(AwardableItemType.Currency, 1, 5)], null);
        Step();
        var modal = SceneUtils.GetComponentInScene<PigOpenModal>(Top)!;
        Assert.Equal(StaticConfig.QualityType.kRare, modal.QualityLevel);
    }

    private static RewardForClient Reward(string tags) =>
        new(1, "", "", null, [new AssetInfo(0, "bundle", "name", tags)], false);
}
