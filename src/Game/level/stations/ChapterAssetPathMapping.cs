namespace Marrowick.Game;

/// <summary>An asset that one chapter of one venue shows in place of the usual one.</summary>
public readonly struct ChapterAssetPathMapping(int venueNumber, int chapterNumber, string bundle, string assetName)
{
    public readonly int m_VenueNumber = venueNumber;
    public readonly int m_ChapterNumber = chapterNumber;
    public readonly AssetPath m_AssetPath = new(bundle, assetName);
}
