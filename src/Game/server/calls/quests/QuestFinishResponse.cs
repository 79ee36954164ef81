/*
 * Turns the reply to a quest claim into updates of the client's managers. ParseResponse fills the
 * properties and HandleClientModelUpdates then passes them on, so parsing has to come first. Both
 * steps run the base version before their own part.
 */
namespace Marrowick.Game;

/// <summary>Rewards of a quest and the resulting changes.</summary>
public sealed class QuestFinishResponse : QuestAndPlayerStatusResponse
{
    public RewardForClient[] RewardedAwardDefinitions { get; private set; } = [];

    public ItemQuantity[] Rewards { get; private set; } = [];

    /// <summary>Null when the response contains none.</summary>
    public TutorialConfig[]? AddedTutorials { get; private set; }

    public Memento[] Mementos { get; private set; } = [];

    public ActiveTotemBoost[]? ActiveTotems { get; private set; }

    public CharacterData[] UpdatedCharacters { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        RewardedAwardDefinitions = parser.GetParsedObjects("awardedRewardDefinitions", RewardForClient.Parse);
        Rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        AddedTutorials = parser.GetParsedObjects("tutorialsAdded", TutorialConfig.Parse, returnEmptyListIfNotFound: false);
        Mementos = parser.GetParsedObjects("mementos", Memento.Parse);
        // Null when missing, which does not mean empty: the player record contains them too.
        ActiveTotems = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse, returnEmptyListIfNotFound: false);
        UpdatedCharacters = parser.GetParsedObjects("updatedPlayerCharacters", CharacterData.Parse);
    }

    public override void HandleClientModelUpdates()
    {
        base.HandleClientModelUpdates();
        // This method does not add the rewards to the inventory itself, unlike
        // CollectRewardsResponse. Before adding such a call, check that the base update has not
        // already counted them.
        HudDeferredCurrency.Add(Rewards);
        AmazonIncentivesManager.Instance.RegisterAmazonMomentsRewards(Rewards);
        TutorialManager.Instance.AddTutorialConfigs(AddedTutorials);
        var controller = PlayerDataController.Instance;
        controller.AddUpdatedMementos(Mementos);
        controller.ReplaceActiveTotemBoosts(ActiveTotems);
        if (controller.Player is { } player)
        {
            // Assigning by id replaces that character and leaves the others alone. With no player
            // loaded, the updated characters are dropped.
            foreach (var character in UpdatedCharacters)
                player.Characters[character.id] = character;
        }
        FeatureUnlockManager.TryPublishFeatureUnlockedEventForEachReward(Rewards);
    }
}
