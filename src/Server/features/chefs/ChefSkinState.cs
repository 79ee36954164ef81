namespace Marrowick.Server;

/// <summary>The special clothes of cooks.</summary>
[Saved("chefSkins")]
internal sealed class ChefSkinState
{
    /// <summary>Ids of those that the player has bought.</summary>
    public List<int> Owned { get; set; } = [];

    /// <summary>What characters wear instead of their usual skin, by their ids.</summary>
    public Dictionary<int, int> Worn { get; set; } = [];
}
