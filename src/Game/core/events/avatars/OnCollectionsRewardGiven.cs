/*
 * Reports a reward given for collections, described by its item type and its id within one event.
 */
namespace Marrowick.Game;

public sealed class OnCollectionsRewardGiven(AwardableItemType type, int ID) : GameEvent<OnCollectionsRewardGiven>
{
    public readonly AwardableItemType awardableType = type;
    public readonly int awardableId = ID;

    public static void Post(AwardableItemType type, int ID) =>
        new OnCollectionsRewardGiven(type, ID).PostInternal(EVENT_ID);
}
