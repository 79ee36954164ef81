namespace Marrowick.Game;

/// <summary>Something of which the player owns a level.</summary>
public abstract class ObjectWithIntIdLevel(int id, int level) : ObjectWithIntId(id)
{
    public int level = level;

    public int Level => level;
}
