using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Which level of the selected venue a scene is set up for.</summary>
public sealed class LevelConfigComponent : Cloneable, IComponent
{
    public int levelId;
    public int chapterId;
}
