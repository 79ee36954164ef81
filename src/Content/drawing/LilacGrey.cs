using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Lilac-tinted greyscale for things that the player does not own.</summary>
internal static class LilacGrey
{
    private static readonly Colour s_Tint = Colour.Parse("#CFB8FF");

    public static Material Make(string name, string shader = "Greyscale")
    {
        var material = new Material(name, Shader.Parse(shader));
        material.Set("_GreyTint", s_Tint);
        return material;
    }
}
