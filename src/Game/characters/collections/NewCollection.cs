namespace Marrowick.Game;

/// <summary>Collection that the player has not seen yet.</summary>
public sealed class NewCollection(int collectionId, bool newBadgeShown, bool newModalShown)
{
    public readonly int collectionId = collectionId;
    public bool newBadgeShown = newBadgeShown;
    public bool newModalShown = newModalShown;
}
