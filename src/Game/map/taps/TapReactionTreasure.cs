using System.Numerics;

namespace Marrowick.Game;

/// <summary>Supplies of the digger: says the same as the treasure chest, wherever it lies.</summary>
public sealed class TapReactionTreasure : TapReaction
{
    public override bool CouldStartReaction() => true;

    public override void StartReaction(Vector2 hitPt)
    {
        var place = MapVovadazTreasureManager.Instance.GetCurrentChestLocation();
        var chest = place == null ? null : place.GetChestInstance();
        if (chest != null)
            chest.OnTap();
    }
}
