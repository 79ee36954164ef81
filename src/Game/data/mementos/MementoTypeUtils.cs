namespace Marrowick.Game;

public static class MementoTypeUtils
{
    public static MementoType Parse(string s) => MementoType.Undefined;
}
