namespace Marrowick.Game;

/// <summary>Something that the player takes into a level and uses up there.</summary>
public interface IConsumableInLevel
{
    /// <summary>Whether the start of a level in this venue may offer it.</summary>
    bool ConsumableInLevelIntro(int venueId);

    AwardableItemType GetAwardableType();
}
