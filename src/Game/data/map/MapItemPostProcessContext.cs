/*
 * Hands each MapItem the static config and its parent group.
 */
namespace Marrowick.Game;

public readonly record struct MapItemPostProcessContext(StaticConfig staticConfig, MapItemGroup parentMapItemGroup);
