using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks guests who seat themselves.</summary>
public sealed class AutoOccupyAbilityComponent : Cloneable, IComponent;
