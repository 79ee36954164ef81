namespace Marrowick.Engine;

/// <summary>Finds scenes by name or path, for example in an open bundle.</summary>
public interface ISceneSource
{
    SceneDefinition? FindScene(string nameOrPath);
}
