/*
 * Looks up log colours in an authored list by exact class name; the first match wins. Both lookups
 * go through Find, but GetColor ignores classEnabled while HasDefinedClassColor requires it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Log colours by class, for developers.</summary>
public sealed class DebugLogColors : DataAsset
{
    [Authored] internal List<ClassColors> m_DebugLogClassColors = [];

    /// <summary>Returns grey for a class without a colour.</summary>
    public Colour GetColor(string? className) =>
        Find(className) is { } found ? found.logColor : new Colour(0.5f, 0.5f, 0.5f);

    public bool HasDefinedClassColor(string? className) => Find(className) is { classEnabled: true };

    public void AddClassColor() => m_DebugLogClassColors.Add(new ClassColors());

    /// <summary>
    /// Drops the newest row; the list must not be empty, or RemoveAt throws.
    /// </summary>
    public void RemoveClassColor() => m_DebugLogClassColors.RemoveAt(m_DebugLogClassColors.Count - 1);

    /// <summary>
    /// Empty names are rejected first, so rows fresh from AddClassColor never match until named.
    /// </summary>
    private ClassColors? Find(string? className) =>
        string.IsNullOrEmpty(className) ? null : m_DebugLogClassColors.Find(c => c.className == className);

    public sealed class ClassColors
    {
        public bool classEnabled;
        public string className = "";
        public Colour logColor;
    }
}
