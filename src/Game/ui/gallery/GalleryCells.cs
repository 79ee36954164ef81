using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fills a list with sample pictures and their names.</summary>
public sealed class GalleryCells : Component
{
    [Authored] internal WrappedScrollRect m_List;
    [Authored] internal AssetPath[] m_Pictures = [];

    protected override void Started() => m_List.Initialize(
        (item, index) => ((ImageTextReusableCell)item).SetInfo(m_Pictures[index], $"{index + 1}"),
        null,
        m_Pictures.Length);
}
