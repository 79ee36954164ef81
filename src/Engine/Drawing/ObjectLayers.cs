/*
 * Maps layer numbers to names and back through one table, which is built once when the class is
 * initialised. NameOf indexes it directly, so a number outside 0 to 31 throws, while Named
 * searches it and answers −1 for a name of zero length without searching.
 */
namespace Marrowick.Engine;

/// <summary>Names of the object layers; see <see cref="SceneObject.Layer"/>.</summary>
public static class ObjectLayers
{
    public const int Count = 32;

    private static readonly string[] s_Names = NameAll();

    /// <summary>Returns "" for a layer without a name.</summary>
    public static string NameOf(int layer) => s_Names[layer];

    /// <summary>Returns −1 for an unknown name.</summary>
    public static int Named(string name) => name.Length == 0 ? -1 : Array.IndexOf(s_Names, name);

    private static string[] NameAll()
    {
        var names = new string[Count];
        // Replaces the nulls of a new array, so that NameOf returns a string also for the slots
        // not set below: 3, 6, 7, 13 and 18 to 31.
        Array.Fill(names, "");
        names[0] = "Default";
        names[1] = "TransparentFX";
        names[2] = "Ignore Raycast";
        names[4] = "Water";
        names[5] = "UI";
        names[8] = "Particle";
        names[9] = "Orbanit Auxilary Camera 1";
        names[10] = "Replaced By Camera Capture";
        names[11] = "PostEffect";
        names[12] = "Dynamic Overlay";
        names[14] = "Tutorial";
        names[15] = "Transition";
        names[16] = "System";
        names[17] = "TopLevelSystem";
        return names;
    }
}
