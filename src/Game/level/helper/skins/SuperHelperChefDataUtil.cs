/*
 * Reads and extends the list of owned outfits in the player's data.
 */
namespace Marrowick.Game;

/// <summary>Helper outfits in the player's record.</summary>
public static class SuperHelperChefDataUtil
{
    public static bool IsSuperHelperChefSkinOwned(int superChefSkinId) =>
        PlayerDataController.Instance.IsSuperHelperChefSkinOwned(superChefSkinId);

    public static void AddPurchasedSuperHelperChefSkinToPlayerData(SuperHelperChefSkin? skin)
    {
        if (skin is null || PlayerDataController.Instance.Player is not { } player)
            return;
        // The array passes through a local for the ref call, and the result is written back
        // because it may be a different array.
        int[]? skins = player.SuperHelperChefSkins;
        PlayerDataUtils.AddSuperHelperChefSkin(ref skins, skin.superChefSkinId);
        player.SuperHelperChefSkins = skins!;
    }
}
