using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sample row with its number and one of several pictures.</summary>
public sealed class GalleryRow : WrappedScrollRectListItem
{
    [Authored] internal Label m_Text;

    /// <summary>"{0}" is replaced by the number.</summary>
    [Authored] internal string m_Format = "{0}";

    [Authored] internal Image m_Image;
    [Authored] internal Sprite[] m_Pictures = [];

    public void Show(int index)
    {
        m_Text.Text = string.Format(m_Format, index + 1);
        m_Image.Sprite = m_Pictures[index % m_Pictures.Length];
    }
}
