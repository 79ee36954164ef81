/*
 * Checks how features are unlocked by items in the player's inventory and how others learn of it.
 * The constructor configures two features by id and name, Town.Play sets what the player owns, and
 * AddRewardsToInventory unlocks a feature during a test. Listeners and the MakeAvailableForFeature
 * component are then expected to react.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class FeatureUnlockManagerTests : GameTest
{
    public FeatureUnlockManagerTests()
    {
        ExpectErrors("MISSING CONFIG");
        // Inventory items refer to these ids: refId 3 opens TownHall, refId 4 the other feature.
        Town.Build("1.1.1", "'featureUnlocks':[{'id':3, 'name':'TownHall'}, {'id':4, 'name':'odalieVaultEvents'}]");
    }

    /// <summary>
    /// Type, id and quantity must all fit. A quantity of 0 does not count as owning the feature.
    /// </summary>
    [Theory]
    [InlineData("featureUnlock", 3, 1, true)]
    [InlineData("featureUnlock", 3, 0, false)]
    [InlineData("featureUnlock", 4, 1, false)]
    [InlineData("boost", 3, 1, false)]
    public void A_feature_is_open_while_the_player_owns_it(string type, int refId, int quantity, bool expected)
    {
        Town.Play("", $"{{'type':'{type}', 'refId':{refId}, 'quantity':{quantity}}}");
        Assert.Equal(expected, FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.TownHall));
    }

    /// <summary>
    /// The enum name is not always the configured one: VVEEvents is known only as
    /// 'odalieVaultEvents'. Case matters, and null gives Unknown without an error.
    /// </summary>
    [Theory]
    [InlineData("MapCatalog", FeatureUnlockType.MapCatalog)]
    [InlineData("odalieVaultEvents", FeatureUnlockType.VVEEvents)]
    [InlineData("VVEEvents", FeatureUnlockType.Unknown)]
    [InlineData("EpisodeHomeHUDButton", FeatureUnlockType.Unknown)]
    [InlineData("mapCatalog", FeatureUnlockType.Unknown)]
    [InlineData(null, FeatureUnlockType.Unknown)]
    public void The_configuration_has_names_of_its_own(string? name, FeatureUnlockType expected) =>
        Assert.Equal(expected, FeatureUnlockTypeUtils.Parse(name));

    [Fact]
    public void Whoever_waits_is_told_once_also_when_it_is_too_late()
    {
        Town.Play("");
        var manager = FeatureUnlockManager.Instance;
        var calls = 0;
        manager.AddListener(FeatureUnlockType.TownHall, Count);
        // Adding the same method twice must still lead to a single call.
        manager.AddListener(FeatureUnlockType.TownHall, Count);
        FeatureUnlockedEvent.Post(FeatureUnlockType.TownSquare);
        Assert.Equal(0, calls);

        PlayerDataController.Instance.AddRewardsToInventory([new(AwardableItemType.FeatureUnlock, 3, 1)]);
        // Whether the reward or this event reaches the listener first, the count ends at 1,
        // because Count removes itself when called.
        FeatureUnlockedEvent.Post(FeatureUnlockType.TownHall);
        Assert.Equal(1, calls);

        // TownHall is already open, so the listener is called at once, from within AddListener.
        manager.AddListener(FeatureUnlockType.TownHall, Count);
        Assert.Equal(2, calls);

        void Count()
        {
            calls++;
            // Removes itself while being called, so the manager must cope with a listener leaving
            // in the middle of a notification.
            manager.RemoveListener(FeatureUnlockType.TownHall, Count);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_object_shows_with_its_feature(bool isInverted)
    {
        Town.Play("");
        var button = SceneObject.Create("button");
        // Kept inactive until the component has its feature and its logic, so that it does not act
        // on unset fields.
        button.IsActive = false;
        var component = button.AddComponent<MakeAvailableForFeature>();
        component.featureUnlockType = FeatureUnlockType.TownHall;
        component.invertLogic = isInverted;
        // Lets the component decide: the feature is still locked, so the button turns itself off
        // again unless the logic is inverted.
        button.IsActive = true;
        Assert.Equal(isInverted, button.IsActive);

        // The reward alone must flip the button, with no further call to the component.
        PlayerDataController.Instance.AddRewardsToInventory([new(AwardableItemType.FeatureUnlock, 3, 1)]);
        Assert.Equal(!isInverted, button.IsActive);
    }
}
