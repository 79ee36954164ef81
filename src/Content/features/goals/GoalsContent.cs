using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Three daily goals: their slot on the quest screen, and the window for swapping one.</summary>
internal sealed class GoalsContent() : FeatureContent("goals")
{
    /// <summary>Card of one daily goal in the quests window.</summary>
    public SceneObject Slot { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        Slot = new GoalSlot(build, build.Art(Name)).Make();
        new GoalSwapScene(build).Add();
        build.AssetSets.Add(AssetRequirementNames.kQuestsUI, $"bundle_{Name}");
    }

    public override void Check(ConfigurationCheck check)
    {
        check.Items("serveSupply", "supplies");
        check.References("costs", "swapCostIds");
        check.References("rewards", "rewardIds", "setRewardId", "bestSetRewardId");
        foreach (var supply in check.RowsOf("supplies"))
        {
            var many = (string)supply!["locIdName"]! + DailyGoalDescHelper.Plural;
            if ((int?)supply["levels"]?[0]?["payout"] > 0 && (string?)supply["type"] is "Food" or "Drink")
                check.NeedsText(supply, many);
            else
                check.HasText(many);
        }
    }

    public override void ReadAsServer(DictParser tables)
    {
        var goals = tables.GetChildDictParser("server", typeof(Configuration))
            .GetChildDictParser("dailyGoals", typeof(Configuration));
        goals.GetIntArray("rewardIds");
        goals.GetIntArray("swapCostIds");
        goals.GetInt("setRewardId");
        goals.GetInt("bestSetRewardId");
        goals.GetInt("setsPerBestReward");
        goals.GetParsedObjects("first", wish => (
            DailyGoalTypeUtils.Parse(wish.GetString("type")), wish.GetInt("target"), wish.GetOptInt("refId", 0)));
        var targets = goals.GetChildDictParser("targets", typeof(Configuration));
        foreach (var type in Enum.GetValues<DailyGoalType>())
            targets.GetOptInt(EnumNames.Lower(type), 0);
    }
}
