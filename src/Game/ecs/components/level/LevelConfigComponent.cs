using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Level of the selected venue for which a scene is set up.</summary>
public sealed class LevelConfigComponent : Cloneable, IComponent
{
    public int levelId;
    public int chapterId;
}
