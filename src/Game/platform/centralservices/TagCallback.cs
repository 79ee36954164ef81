/*
 * Receives the tag of a GetTag request; either argument may be null.
 */
namespace Marrowick.Game;

public delegate void TagCallback(string? newTag, string? tagMetadata);
