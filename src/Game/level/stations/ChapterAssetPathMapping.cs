namespace Marrowick.Game;

/// <summary>Asset that replaces the default one in a certain chapter of a venue.</summary>
public readonly struct ChapterAssetPathMapping(int venueNumber, int chapterNumber, string bundle, string assetName)
{
    public readonly int m_VenueNumber = venueNumber;
    public readonly int m_ChapterNumber = chapterNumber;
    public readonly AssetPath m_AssetPath = new(bundle, assetName);
}
