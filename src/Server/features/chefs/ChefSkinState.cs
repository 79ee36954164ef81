namespace Marrowick.Server;

/// <summary>The special clothes of cooks.</summary>
[Saved("chefSkins")]
internal sealed class ChefSkinState
{
    /// <summary>Ids of those that the player has bought.</summary>
    public List<int> Owned { get; set; } = [];
}
