namespace Marrowick.Engine;

/// <summary>Properties of a scene object in a document.</summary>
internal sealed class ObjectRecord
{
    public string Name = "";
    public string Tag = "";
    public int Layer;
    public bool IsActive = true;
}
