namespace Marrowick.Game;

/// <summary>Object with a level that the player owns.</summary>
public abstract class ObjectWithIntIdLevel(int id, int level) : ObjectWithIntId(id)
{
    public int level = level;

    public int Level => level;
}
