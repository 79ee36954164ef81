namespace Marrowick.Engine;

/// <summary>Makes deep copies of object trees.</summary>
internal static class TreeCopier
{
    public static SceneObject Copy(SceneObject source) => throw new NotImplementedException(source.Path);
}
