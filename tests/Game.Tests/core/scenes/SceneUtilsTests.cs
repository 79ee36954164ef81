using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class SceneUtilsTests : GameTest
{
    private readonly TestScenes m_Scenes = new()
    {
        ["GenericMessage"] = typeof(GenericMessagePopup),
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
    public void Messages_wait_for_each_other_in_one_popup()
    {
        var row = new List<string>();
        SceneUtils.DisplayGenericMessagePopup("first", "", messagePopupClosedDelegate: () => row.Add("closed"));
        // The popup of the first is only on its way.
        SceneUtils.DisplayGenericMessagePopup("second", "");
        Step(2);
        // An id without a text is better than none.
        SceneUtils.DisplayGenericLocalizedMessagePopup("Unknown:Id", "");
        Step();
        Assert.Equal(2, Host.Scenes.All.Count);

        Assert.Equal("first", CloseMessage());
        Assert.Equal(["closed"], row);
        Assert.Equal("second", CloseMessage());
        Assert.Equal("Unknown:Id", CloseMessage());
        Step();
        Assert.Equal("Map", Top.Name);
    }

    [Fact]
    public void The_end_of_a_message_may_bring_the_next()
    {
        SceneUtils.DisplayGenericMessagePopup(
            "first", "", messagePopupClosedDelegate: () => SceneUtils.DisplayGenericMessagePopup("second", ""));
        Step();
        Assert.Equal("first", CloseMessage());
        Step(2);
        Assert.Equal("second", CloseMessage());
    }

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
        SceneUtils.DisplayPigOrRewardsModal([], [], () => row.Add("no rewards"));
        SceneUtils.DisplayTownHall(0, 0, null, shown => row.Add($"no mementos {shown}"));
        Step(4);
        Assert.Equal(["no rewards", "no mementos False", "no view False", "no scene", "no pig"], row);
    }

    [Fact]
    public void Rewards_come_out_of_the_best_piggy_bank_that_they_name()
    {
        ExpectError("Failed to parse quality type 'golden'!");
        var rewards = new[] { "pig,rare", "pig", "pig,golden", "pig,Uncommon", "icon,epic" }.Select(Reward);
        SceneUtils.DisplayPigOrRewardsModal([.. rewards], [new ItemQuantity(AwardableItemType.Currency, 1, 5)], null);
        Step();
        var modal = SceneUtils.GetComponentInScene<PigOpenModal>(Top)!;
        Assert.Equal(StaticConfig.QualityType.kRare, modal.QualityLevel);
    }

    private static RewardForClient Reward(string tags) =>
        new(1, "", "", null, [new AssetInfo(0, "bundle", "name", tags)], false);

    /// <summary>The title of the one that was shown.</summary>
    private static string CloseMessage()
    {
        var popup = SceneUtils.GetComponentInScene<GenericMessagePopup>(Top)!;
        var title = popup.Shown!.Title;
        popup.Close();
        return title;
    }
}
