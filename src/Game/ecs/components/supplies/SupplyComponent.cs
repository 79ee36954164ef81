/*
 * Attaches the configuration of a supply to an entity.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Dish, drink or ingredient.</summary>
public sealed class SupplyComponent : IComponent
{
    public Supply? config;

    /// <summary>
    /// Prints Supply(null) while no configuration is set.
    /// </summary>
    public override string ToString() => $"Supply({config?.ToString() ?? "null"})";
}
