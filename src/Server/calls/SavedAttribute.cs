namespace Marrowick.Server;

/// <summary>Marks a class that is saved for each player: see <see cref="Turn.State"/>.</summary>
/// <param name="name">Key in the save. Never change it.</param>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class SavedAttribute(string name) : Attribute
{
    public string Name => name;
}
