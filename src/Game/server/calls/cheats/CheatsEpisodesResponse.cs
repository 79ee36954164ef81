/*
 * Adds no fields of its own to the base success response.
 */
namespace Marrowick.Game;

public sealed class CheatsEpisodesResponse : BaseSuccessResponse;
