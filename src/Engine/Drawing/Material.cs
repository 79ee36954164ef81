namespace Marrowick.Engine;

/// <summary>How a surface is drawn. What shares a material and lies together is drawn in one go.</summary>
public sealed class Material(string name) : EngineObject
{
    public string Name { get; set; } = name;

    /// <summary>Multiplied into everything that is drawn with the material.</summary>
    public Colour Colour { get; set; } = Colour.White;

    public override string ToString() => Name;
}
