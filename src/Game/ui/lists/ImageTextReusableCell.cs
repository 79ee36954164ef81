/*
 * Sets the text of a list row directly and leaves its picture to IconUtils, which takes either an
 * asset path or an asset info.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Cell of a recycling list with a picture and a text.</summary>
public sealed class ImageTextReusableCell : WrappedScrollRectListItem
{
    [Authored] internal Image m_Image;
    [Authored] internal Label m_Text;

    public void SetText(string text) => m_Text.Text = text;

    /// <summary>
    /// Switches the image component alone, so the text stays visible.
    /// </summary>
    public void SetImageEnabled(bool enabled) => m_Image.IsEnabled = enabled;

    public void SetInfo(AssetPath assetPath, string text)
    {
        SetText(text);
        IconUtils.LoadImage(m_Image, assetPath);
    }

    public void SetInfo(AssetInfo assetInfo, string text)
    {
        SetText(text);
        IconUtils.LoadImage(m_Image, assetInfo);
    }
}
