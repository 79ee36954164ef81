using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A dish, a drink or an ingredient.</summary>
public sealed class SupplyComponent : IComponent
{
    public Supply? config;

    public override string ToString() => $"Supply({config?.ToString() ?? "null"})";
}
