namespace Marrowick.Game;

/// <summary>Marks the special bundle until the player has seen it in the shop.</summary>
public sealed class SpecialBundleBadge : NotificationBadgeController
{
    protected override void Created()
    {
        NotificationCountDeterminer = static () => MapHUD.FindSpecialBundles().Count(
            static package => !LocalSaveManager.Instance.IsStorePackageViewed(package.id));
        base.Created();
    }
}
