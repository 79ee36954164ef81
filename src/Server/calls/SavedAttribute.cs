namespace Marrowick.Server;

/// <summary>Marks a class that a feature keeps for each player: see <see cref="Turn.State"/>.</summary>
/// <param name="name">Under which it is saved. Never change it.</param>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class SavedAttribute(string name) : Attribute
{
    public string Name => name;
}
