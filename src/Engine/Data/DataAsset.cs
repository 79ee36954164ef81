namespace Marrowick.Engine;

/// <summary>
/// A named asset with authored fields, shared by all that refer to it. Changes at run time are never saved.
/// </summary>
public abstract class DataAsset : EngineObject
{
    public string Name { get; set; } = "";

    public override string ToString() => $"{GetType().Name} {Name}";

    /// <summary>Called when all fields are set, before the first hook of the scene that needs it.</summary>
    protected internal virtual void Loaded() { }

    /// <summary>Called when its bundle was closed together with its objects, or when the game ends.</summary>
    protected internal virtual void Unloaded() { }
}
