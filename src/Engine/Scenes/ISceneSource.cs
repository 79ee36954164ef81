namespace Marrowick.Engine;

/// <summary>Finds scenes by name or path: the built-in ones, those of an open bundle.</summary>
public interface ISceneSource
{
    SceneDefinition? FindScene(string nameOrPath);
}
