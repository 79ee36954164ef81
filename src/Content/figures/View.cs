namespace Marrowick.Content;

/// <summary>From where a figure is seen. It faces right; left is its mirror image.</summary>
internal enum View
{
    Front,
    Side,
    Back,
}
