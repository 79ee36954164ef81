namespace Marrowick.Engine;

/// <summary>
/// Named data outside the scene tree: one shared instance for all that refer to it, with authored fields like a
/// component's. It may be written to while the game runs and is never saved back.
/// </summary>
public abstract class DataAsset : EngineObject
{
    public string Name { get; set; } = "";

    public override string ToString() => $"{GetType().Name} {Name}";

    /// <summary>All fields are filled; before the first hook of the scene that needed it.</summary>
    protected internal virtual void Loaded() { }

    /// <summary>Its bundle was closed together with its objects, or the game ends.</summary>
    protected internal virtual void Unloaded() { }
}
