using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The template for chapters of up to so many levels.</summary>
public sealed class ChapterLengthPrefabMapping
{
    public int m_MaxLevels;
    public SceneObject? m_LevelSelectChapterNodePrefab;
}
