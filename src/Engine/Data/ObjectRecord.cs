namespace Marrowick.Engine;

/// <summary>What a document says of a scene object itself.</summary>
internal sealed class ObjectRecord
{
    public string Name = "";
    public string Tag = "";
    public int Layer;
    public bool IsActive = true;
}
