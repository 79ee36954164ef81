namespace Marrowick.Game;

/// <summary>Picture for a venue's store while a tag is active.</summary>
public struct VenueStoreAssetTagBinding
{
    /// <summary>Empty for any tag.</summary>
    public string m_TagId;
    public AssetPath m_AssetPath;
    public int m_VenueId;
    public int m_ChapterId;
}
