namespace Marrowick.Content;

/// <summary>Side from which a figure is seen. It faces right; left is mirrored.</summary>
internal enum View
{
    Front,
    Side,
    Back,
}
