using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Template for chapters of up to a given number of levels.</summary>
public sealed class ChapterLengthPrefabMapping
{
    public int m_MaxLevels;
    public SceneObject? m_LevelSelectChapterNodePrefab;
}
