using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Set while "3, 2, 1" is shown before a level continues.</summary>
[Unique]
public sealed class CountingInComponent : IComponent;
