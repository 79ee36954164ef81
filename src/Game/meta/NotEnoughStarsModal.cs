namespace Marrowick.Game;

/// <summary>Tells the player that he needs more stars, and where to earn them.</summary>
[Unbuilt("town")]
public static class NotEnoughStarsModal
{
    public static void PushModal(int quantityNeeded, LevelSelection whereToEarn) { }
}
