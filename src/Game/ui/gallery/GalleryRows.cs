using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fills a list with a given number of rows.</summary>
public sealed class GalleryRows : Component
{
    [Authored] internal WrappedScrollRect m_List;
    [Authored] internal int m_Count = 1000;

    protected override void Started() =>
        m_List.Initialize(static (item, index) => ((GalleryRow)item).Show(index), null, m_Count);
}
