namespace Marrowick;

/// <summary>
/// Marks an early answer: the feature that will give the real one is not built yet. It goes with that feature.
/// </summary>
/// <param name="feature">"upgrades", "town" …; searching for it finds everything that waits for the feature.</param>
[AttributeUsage(AttributeTargets.All, AllowMultiple = true)]
public sealed class UnbuiltAttribute(string feature) : Attribute
{
    public string Feature => feature;
}
