namespace Marrowick.Server;

/// <summary>Special clothes of cooks.</summary>
[Saved("chefSkins")]
internal sealed class ChefSkinState
{
    /// <summary>Ids of clothes that the player has bought.</summary>
    public List<int> Owned { get; set; } = [];
}
