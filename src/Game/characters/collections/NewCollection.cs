namespace Marrowick.Game;

/// <summary>A collection that the player has not looked at yet.</summary>
public sealed class NewCollection(int collectionId, bool newBadgeShown, bool newModalShown)
{
    public readonly int collectionId = collectionId;
    public bool newBadgeShown = newBadgeShown;
    public bool newModalShown = newModalShown;
}
