namespace Marrowick.Server;

/// <summary>Where something is made, or a table, which has no recipe and is paid for as soon as a party sits.</summary>
internal sealed record StationRules(int Id, Recipe[] Recipes, StationLevel[] Levels);
