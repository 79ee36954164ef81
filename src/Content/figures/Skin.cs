/*
 * Groups the three colours that shade one person's skin, with ready-made sets that the looks and
 * colourings share.
 */
namespace Marrowick.Content;

/// <summary>Skin colours of a person.</summary>
internal sealed record Skin(string Fill, string Shade, string Cheek)
{
    public static readonly Skin Light = new("#FFD8B5", "#F0A987", "#F4776F");
    public static readonly Skin Tanned = new("#EDB184", "#CF8658", "#EE6A5E");
    public static readonly Skin Dark = new("#A8683F", "#7F4529", "#E0574E");
}
