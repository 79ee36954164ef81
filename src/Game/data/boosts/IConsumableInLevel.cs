namespace Marrowick.Game;

/// <summary>Item that the player can take into a level and use up there.</summary>
public interface IConsumableInLevel
{
    /// <summary>Whether it can be offered at the start of levels in this venue.</summary>
    bool ConsumableInLevelIntro(int venueId);

    AwardableItemType GetAwardableType();
}
