namespace Marrowick.Game;

internal static class Portraits
{
    /// <param name="guest">Name of the guest's folder, such as "odette".</param>
    public static AssetPath Of(string guest) => new("bundle_portraits", $"{guest}-default");
}
